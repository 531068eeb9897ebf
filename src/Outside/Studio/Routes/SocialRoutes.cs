/*
 * Keeps friendships and requests between players. A friendship is not stored as such: each
 * player's record holds only whom they asked, and Friends compares both sides at each call. A
 * request is stored in the list of its receiver, who reads and deletes it there. Both kinds of
 * change rely on Other to refuse ids that belong to no player.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Spindrift.Outside;

/// <summary>Friends, which are players who have asked each other, and the requests that players send to one another.</summary>
static class SocialRoutes
{
    internal static void AddTo(Routes routes)
    {
        routes.Add("GET", "/friends", static (call, player) => Friends(call, player));
        routes.Add("PUT", "/friends", static (call, player) =>
        {
            Asked(player)[Other(call, call.Data["id"]).Id] = (bool?)call.Data["referral"] ?? false;
            return Friends(call, player);
        });
        routes.Add("DELETE", "/friends", static (call, player) =>
        {
            // Both directions are removed. If the other player's entry stayed, they would show up
            // again under "incoming".
            var other = Other(call, call.Data["id"]);
            Asked(player).Remove(other.Id);
            Asked(other).Remove(player.Id);
            return Friends(call, player);
        });

        routes.Add("GET", "/mobile/request", static (_, player) => Requests(player));
        routes.Add("POST", "/mobile/user-requests", SendRequests);
        routes.Add("DELETE", "/mobile/user-requests", static (call, player) =>
        {
            var ids = call.Query.GetValues("id") ?? [];
            // Ids are compared as text, since those in the query are strings and the stored ones
            // numbers.
            player.List("requests").RemoveAll(request => ids.Contains($"{request!["id"]}"));
            return Requests(player);
        });
    }

    /// <summary>The players that this one has asked to be friends, and whether by a referral.</summary>
    static JsonObject Asked(StudioPlayer player) => player.Part("asked");

    /// <summary>
    /// Formatting the node as text lets the id arrive as a JSON number or a string.
    /// </summary>
    static StudioPlayer Other(StudioCall call, JsonNode? id) =>
        call.Players.Find($"{id}") ?? throw new Refusal(200, "not found", "There is no such player");

    static JsonObject Friends(StudioCall call, StudioPlayer player)
    {
        var asked = Asked(player).Select(static pair => pair.Key).ToList();
        // Searches the records of all players. The test is for presence, not for the value: an
        // entry of false only means that there was no referral. If this player asked 1 and 2, and
        // was asked by 2 and 3, then 2 is a friend, 3 incoming and 1 outcoming.
        var asking = call.Players.Shared("players").Where(other => other.Value!["asked"]?[player.Id] != null).Select(p => p.Key).ToList();
        return new JsonObject
        {
            ["friends"] = Ids(asked.Intersect(asking)),
            ["incoming"] = Ids(asking.Except(asked)),
            ["outcoming"] = Ids(asked.Except(asking)),
            ["referral"] = Ids(asked.Where(id => (bool)Asked(player)[id]!)),
        };

        static JsonArray Ids(IEnumerable<string> ids) =>
            [.. ids.Select(static id => (JsonNode)int.Parse(id, CultureInfo.InvariantCulture))];
    }

    static JsonObject Requests(StudioPlayer player) => new() { ["requests"] = player.List("requests").DeepClone() };

    /// <summary>Sends a list of requests; "to" in each is the player who gets it.</summary>
    static JsonNode? SendRequests(StudioCall call, StudioPlayer player)
    {
        // The counter is shared by all players, so a request's id is unique across their lists.
        // The first id is 1.
        var counter = call.Players.Shared("requests");
        foreach (var sent in call.Data.AsArray())
        {
            var request = sent!.DeepClone();
            var id = ((int?)counter["lastId"] ?? 0) + 1;
            (counter["lastId"], request["id"], request["from"]) = (id, id, player.Id);
            // An unknown receiver refuses the whole call, and the server then calls Players.Undo
            // instead of saving the requests already added.
            Other(call, request["to"]).List("requests").Add(request);
        }
        return null;
    }
}
