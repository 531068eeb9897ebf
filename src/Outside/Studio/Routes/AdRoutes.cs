using System.Text.Json.Nodes;

namespace Spindrift.Outside;

/// <summary>
/// Receives how far a session has come. "adModel" in a player's record stops a type of ads after a number of them in a session: { "r": 5 }
/// for rewarded ads, "i" for interstitials. The answer omits types that continue, since any value stops them.
/// </summary>
static class AdRoutes
{
    internal static void AddTo(Routes routes) => routes.Add("POST", "/ad-model/state/info", static (call, player) =>
    {
        var answer = new JsonObject();
        foreach (var type in (string[])["r", "i"])
        {
            if (call.Data is not JsonObject state || state[type] is not JsonValue value || !value.TryGetValue(out int shown))
                throw new Refusal(400, "bad request", $"No count \"{type}\"");
            if (shown >= (int?)player.Record["adModel"]?[type]) answer[type] = false;
        }
        return answer;
    });
}
