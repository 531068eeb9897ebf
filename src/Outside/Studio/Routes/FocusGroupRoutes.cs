using System.Text.Json.Nodes;

namespace Spindrift.Outside;

/// <summary>Test cohorts. "nextFocusGroup" in a record moves that player. All groups have the same products.</summary>
static class FocusGroupRoutes
{
    const int Groups = 9;

    internal static void AddTo(Routes routes)
    {
        for (var group = 1; group <= Groups; group++)
            routes.Add("GET", $"/focus-group/{group}/info", static (_, _) => new JsonObject { ["ProductsFocusGroup"] = 1 });
        routes.Add("POST", "/mobile/user/update-focus-group", static (call, player) =>
        {
            player.Record["focusGroup"] = int.TryParse((string?)call.Data["focusGroup"], out var group)
                ? group
                : throw new Refusal(400, "bad request", "No group");
            player.Record.Remove("nextFocusGroup");
            return null;
        });
    }

    /// <summary>Into the answer to a login. Nothing for a player whom nobody has put anywhere.</summary>
    internal static void Describe(StudioPlayer player, JsonObject answer)
    {
        var (current, next) = ((int?)player.Record["focusGroup"], (int?)player.Record["nextFocusGroup"]);
        if (current is null && next is null) return;
        (answer["currentFocusGroup"], answer["currentProductsFocusGroup"]) = (current ?? 1, 1);
        if (next != null) (answer["nextFocusGroup"], answer["nextProductsFocusGroup"]) = (next, 1);
    }
}
