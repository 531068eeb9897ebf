using System.Text.Json.Nodes;

namespace Spindrift.Outside;

/// <summary>A link stands for what the shared part "deepLinks" has under its id. Each player can use it once.</summary>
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
