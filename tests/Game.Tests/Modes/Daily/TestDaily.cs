using Spindrift.App;
using Spindrift.Modes;

namespace Spindrift.Tests;

/// <summary>The three daily modes of a running game by their names, and what is alike in playing them.</summary>
static class TestDaily
{
    public const string Infinite = "infinite", TimeAttack = DailyPlay.Timed, Duel = "duel";

    /// <summary>More than any rival has in any mode.</summary>
    public const int Unbeaten = 900_000;

    public static TheoryData<string> All => [Infinite, TimeAttack, Duel];

    public static DailyMode Mode(string name) => name switch
    {
        Infinite => Resolver.Need<InfiniteManager>(),
        TimeAttack => Resolver.Need<TimeAttackManager>(),
        _ => Resolver.Need<DuelTable>(),
    };

    /// <summary>Books a run or a duel that has ended with that score.</summary>
    public static void Record(this DailyMode mode, int score)
    {
        var now = InfiniteClock.UtcNow;
        (mode.Progress as InfiniteProgress)?.RecordRun(now, score, 0, 0);
        (mode.Progress as TimeAttackProgress)?.RecordRun(now, score, 0, 0, countsForTables: true, "");
        (mode.Progress as DuelTableProgress)?.RecordDuel(now, score);
        mode.Leaderboards.OnRunRecorded();
    }

    public static void Pass(double days) => DateTimeProvider.UtcNow = DateTimeProvider.UtcNow.AddDays(days);

    public static InfiniteDayResult WinTheDay(this DailyMode mode)
    {
        mode.Record(Unbeaten);
        Pass(1);
        return mode.Rewards.UnclaimedReward!;
    }

    public static GameParametersCollection Document(string json) => new(StrictJson.ReadObject(json));

    public static TestGame Start(Devices devices, string? without = null)
    {
        var game = TestGame.Start(devices);
        var features = FeatureList.All().FindAll(feature => feature.GetType().Name != without);
        Assert.True(new SpindriftApp(features) { Scene = "purchases" }.BeginAndLoad());
        return game;
    }
}
