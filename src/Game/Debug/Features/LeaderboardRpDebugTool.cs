/*
 * Passes the typed amount, which may be negative, to the league, but only if the player has an
 * entry there.
 */
using Spindrift.Leaderboards;

namespace Spindrift.DebugTools;

/// <summary>Adds points in the weekly league or removes them.</summary>
public sealed class LeaderboardRpDebugTool : BaseDebugComponent
{
    public readonly InputField amountInput = ToolParts.Field("100");

    protected override SceneObject[] Layout() => [Beside(amountInput.Framed("Amount"), Does("Add", OnAddRp))];

    void OnAddRp()
    {
        // Zero, unreadable text and a missing manager end here without a message.
        if (Number(amountInput) is not ({ } amount and not 0) || Resolver.Find<LeaderboardManager>() is not { } league) return;
        if (league.GetPlayerEntry() is null) Say("Join the league first");
        else league.DebugAddRp(amount);
    }
}
