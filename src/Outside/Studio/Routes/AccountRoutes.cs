/*
 * Serves profiles from the parts of a player's record: Info builds the owner's full view and Card
 * the short one for others. Both return fresh objects, cloning stored values because a JSON node
 * can have only one parent. Copy does the merging in both directions, for updates as well as
 * answers.
 */
using System.Text.Json.Nodes;

namespace Spindrift.Outside;

/// <summary>Player profiles, as seen by their owner and by others, and the right to see and delete all stored data.</summary>
static class AccountRoutes
{
    internal static void AddTo(Routes routes)
    {
        routes.Add("GET", "/mobile/user-info", static (_, player) => Info(player));
        routes.Add("PUT", "/mobile/user-info", static (call, player) =>
        {
            Copy(call.Data.AsObject(), player.Part("info"));
            return Info(player);
        });
        // Unknown ids are left out, so the answer can be shorter than the request.
        routes.Add("POST", "/mobile/users", static (call, _) => new JsonObject
        {
            ["users"] = new JsonArray([.. call.Data["ids"]!.AsArray()
                .Select(id => call.Players.Find($"{id}")).OfType<StudioPlayer>().Select(player => Card(player, call))]),
        });
        routes.Add("POST", "/user/find-by-uid", static (call, _) =>
            Card(call.Players.Find((string?)call.Data["uid"]) ?? throw new Refusal(200, "not found", "There is no such player"), call));
        routes.Add("POST", "/mobile/gdpr/download-request", static (_, player) => player.Record);
        // Removes the whole record, after which the player's tokens no longer find anybody.
        // "/mobile/me" clears only the progress.
        routes.Add("POST", "/mobile/gdpr/delete", static (call, player) =>
        {
            call.Players.Remove(player);
            return null;
        });
        routes.Add("DELETE", "/mobile/me", static (_, player) =>
        {
            player.Progress.Clear();
            return null;
        });
    }

    /// <summary>The player's own profile, with the part "statistics", which only the server writes.</summary>
    internal static JsonObject Info(StudioPlayer player)
    {
        var info = player.Part("info").DeepClone().AsObject();
        // Later copies win: defaults cover what the client stored, and statistics cover the
        // defaults. A client that puts "purchaseSum" 50 still reads 0 unless the statistics say
        // otherwise.
        Copy(new JsonObject { ["purchaseCnt"] = 0, ["purchaseSum"] = 0, ["purchases"] = new JsonArray(), ["showAds"] = true }, info);
        Copy(player.Part("statistics"), info);
        info["userId"] = player.Id;
        return info;
    }

    /// <summary>The profile as others see it, with the preferences that they ask for.</summary>
    static JsonObject Card(StudioPlayer player, StudioCall call)
    {
        // Preferences the player has not set are omitted.
        var prefs = new JsonObject();
        foreach (var key in call.Data["prefs"]?.AsArray() ?? [])
            if (player.Part("prefs")[$"{key}"] is { } value) prefs[$"{key}"] = value.DeepClone();
        return new JsonObject { ["id"] = player.Id, ["name"] = player.Part("info")["name"]?.DeepClone(), ["prefs"] = prefs };
    }

    /// <summary>
    /// Merges: keys missing in the source stay in the target, while a null value overwrites.
    /// </summary>
    static void Copy(JsonObject from, JsonObject to)
    {
        foreach (var (key, value) in from) to[key] = value?.DeepClone();
    }
}
