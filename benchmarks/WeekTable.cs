using Spindrift.Core;
using Spindrift.Gameplay;
using Spindrift.Lobby;
using Spindrift.Modes;

namespace Spindrift.Bench;

/// <summary>The duel's table of a whole week, asked for again, against that of a day whose bots have yet to play.</summary>
sealed class WeekTable() : Figure("table.week", "ratio")
{
    const int Tables = 100;

    protected override double Round()
    {
        using var game = new HeadlessGame(LobbyContext.Name);
        var tables = Resolver.Need<DuelTable>().Leaderboards;
        var saturday = DateTimeProvider.UtcNow = InfiniteClock.NextWeekResetUtc(InfiniteClock.UtcNow).AddHours(-1);
        tables.GetTable(InfiniteLeaderboardPeriod.Week);
        return Time(Tables, _ => tables.GetTable(InfiniteLeaderboardPeriod.Week)) / Time(Tables, i =>
        {
            var evening = saturday.AddDays(i + 1);
            tables.BuildLocalTable(InfiniteLeaderboardPeriod.Day, InfiniteClock.DayKey(evening), evening);
        });
    }
}
