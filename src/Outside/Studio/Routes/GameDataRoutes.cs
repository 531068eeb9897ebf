/*
 * Hands out entries of the server's shared data by name or id; only the karma constants need a
 * logged-in player.
 */
using System.Text.Json.Nodes;

namespace Spindrift.Outside;

/// <summary>Data that are the same for all players, read from the shared parts of these names.</summary>
static class GameDataRoutes
{
    internal static void AddTo(Routes routes)
    {
        routes.Add("GET", "/karma/constants", static (call, _) => call.Players.Shared("karma"));
        routes.AddOpen("GET", "/gems.meta", static call => call.Players.Shared("gems.meta"));
        routes.AddOpen("GET", "/webgl/models", static call => call.Players.Shared("models"));
        routes.AddOpen("GET", "/webgl/level", static call => ById(call, "levels"));
        routes.AddOpen("GET", "/webgl/adaptation", static call => ById(call, "adaptations"));
        routes.AddOpen("PUT", "/webgl/id", static call =>
        {
            // The sent text itself is the key, so sending an id twice leaves one entry.
            call.Players.Shared("webIds")[call.Text] = true;
            return null;
        });
    }

    /// <summary>
    /// Without an id in the query the empty key is looked up. An absent entry is refused with
    /// status 200, so the kind "not found" tells the caller.
    /// </summary>
    static JsonNode ById(StudioCall call, string part) =>
        call.Players.Shared(part)[call.Query["id"] ?? ""] ?? throw new Refusal(200, "not found", $"There is none among the {part}");
}
