using System.Text.Json.Nodes;

namespace Spindrift.Outside;

/// <summary>
/// Test groups. "nextFocusGroup" in a record moves that player, and the shared part "focusGroupTags" assigns the tags of links to groups.
/// </summary>
static class FocusGroupRoutes
{
    const int Groups = 9;

    internal static void AddTo(Routes routes)
    {
        foreach (var group in Enumerable.Range(1, Groups))
        {
            var products = GroupProducts.OfGroup(group);
            routes.Add("GET", $"/focus-group/{group}/info", (_, _) => new JsonObject { ["ProductsFocusGroup"] = products });
            routes.Add("GET", $"/focus-group/{group}", (_, _) => GroupProducts.Describe(products));
        }
        routes.Add("POST", "/mobile/user/update-focus-group", static (call, player) => Move(player, (string?)call.Data["focusGroup"]));
        routes.Add("POST", "/mobile/user/switch-focus-group", static (call, player) => Move(player, call.Form["nextFocusGroup"]));
        routes.Add("POST", "/focus-group/choose", static (call, player) => new JsonObject
        {
            ["id"] = (int?)call.Players.Shared("focusGroupTags")[(string?)call.Data["fg_tags"] ?? ""]
                ?? (int?)player.Record["focusGroup"] ?? 1,
        });
    }

    /// <summary>Adds the player's group to the answer to a login. Adds nothing for a player without one.</summary>
    internal static void Describe(StudioPlayer player, JsonObject answer)
    {
        var (current, next) = ((int?)player.Record["focusGroup"], (int?)player.Record["nextFocusGroup"]);
        if (current is null && next is null) return;
        (answer["currentFocusGroup"], answer["currentProductsFocusGroup"]) = (current ?? 1, GroupProducts.OfGroup(current ?? 1));
        if (next is { } group) (answer["nextFocusGroup"], answer["nextProductsFocusGroup"]) = (group, GroupProducts.OfGroup(group));
    }

    static JsonNode? Move(StudioPlayer player, string? named)
    {
        player.Record["focusGroup"] = int.TryParse(named, out var group) ? group : throw new Refusal(400, "bad request", "No group");
        player.Record.Remove("nextFocusGroup");
        return null;
    }
}
