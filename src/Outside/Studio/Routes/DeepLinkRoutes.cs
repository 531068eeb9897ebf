using System.Text.Json.Nodes;

namespace Spindrift.Outside;

/// <summary>
/// Deep links with gifts. What a link gives is stored under its id in the shared part "deepLinks". Each player can use it once.
/// </summary>
static class DeepLinkRoutes
{
    const string Used = "usedDeepLinks";

    internal static void AddTo(Routes routes)
    {
        routes.Add("GET", "/deeplink/*/*", static (call, player) =>
            player.Part(Used).ContainsKey(call.Last) ? throw new Refusal(200, "used", "The link has been used") : Meaning(call));
        routes.Add("POST", "/deeplink/*/*", static (call, player) =>
        {
            Meaning(call);
            player.Part(Used)[call.Last] = true;
            return null;
        });
    }

    static JsonNode Meaning(StudioCall call) =>
        call.Players.Shared("deepLinks")[call.Last] ?? throw new Refusal(200, "not found", "There is no such link");
}
