/*
 * Both buttons share SetRank and differ only in the period and the field. It orders the rivals'
 * scores from the highest and sets the player's best for that period to one more than the score at
 * the wanted place.
 */
using Spindrift.Modes;

namespace Spindrift.DebugTools;

/// <summary>Moves the player to a chosen rank by beating the result of the rival who holds it by one.</summary>
public sealed class InfiniteRankDebugTool : BaseDebugComponent
{
    public readonly InputField dayRankInput = ToolParts.Field("1"), weekRankInput = ToolParts.Field("1");

    protected override SceneObject[] Layout() =>
    [
        Beside(dayRankInput.Framed("Place"), Does("Set for today", () => SetRank(InfiniteLeaderboardPeriod.Day, dayRankInput))),
        Beside(weekRankInput.Framed("Place"), Does("Set for this week", () => SetRank(InfiniteLeaderboardPeriod.Week, weekRankInput))),
    ];

    static void SetRank(InfiniteLeaderboardPeriod period, InputField typed)
    {
        if (Resolver.Find<InfiniteManager>() is not { IsLoaded: true } infinite || Number(typed) is not (> 0 and var place)) return;
        // The player's own entry is left out, or the result to beat could be their own.
        var rivals = infinite.Leaderboards.GetTable(period).Entries.Where(static entry => !entry.IsPlayer);
        // With rivals at 900, 700 and 500, place 2 finds 700 and the new best is 701. A place
        // beyond the last rival finds 0, which gives 1.
        var beaten = rivals.Select(static rival => rival.Score).OrderDescending().ElementAtOrDefault(place - 1);
        // Capped before the cast, so that a larger result cannot wrap around to a negative one.
        infinite.Progress.DebugSetBest(period, (int)Math.Min(beaten + 1, int.MaxValue));
    }
}
