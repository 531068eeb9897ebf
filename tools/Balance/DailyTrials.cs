using Spindrift.Ads;
using Spindrift.Gameplay;
using Spindrift.Modes;

namespace Spindrift.Tools;

/// <summary>The rows of Infinite and Time Attack. A place is the one that the result would have at the end of its day.</summary>
static class DailyTrials
{
    /// <summary>The number of rings in a very good run, including its revives.</summary>
    const int GoodRings = 49;

    const string GoodRunPays = "49 rings earn a reward", Refused = "result refused";

    internal static ModeTrial[] All =>
    [
        new("Infinite", Infinite)
        {
            Judge = static (tally, _) => tally.Of(GoodRunPays).Average() < 0.5 ? $"{GoodRings} rings earn nothing on most days" : null,
        },
        new("Infinite, two revives", static (career, tally) => Play(career, Resolver.Need<InfiniteManager>(), tally))
        {
            Ads = (AdPlacements.Revive, 2),
        },
        new("Time Attack", TimeAttack) { Judge = TooLong },
        new("Time Attack, extended", TimeAttack) { Ads = (TimeAttackExtendPopup.AdPlacement, 1), Judge = TooLong },
    ];

    static void Infinite(Career career, Tally tally)
    {
        var mode = Resolver.Need<InfiniteManager>();
        Play(career, mode, tally);
        tally.Note($"place of {GoodRings} rings", Place(mode, GoodRings));
        tally.Note(GoodRunPays, mode.Config.GetPlaceReward(Place(mode, GoodRings)) != null);
    }

    static void TimeAttack(Career career, Tally tally) =>
        tally.Note(Refused, Play(career, Resolver.Need<TimeAttackManager>(), tally) is not { IsFinished: true, IsPlausible: true });

    static string? TooLong(Tally tally, int runs) => tally.Of(Refused).Contains(1) ? "an honest run is refused, or never ends" : null;

    static DailyRunSession Play(Career career, IDailyRunMode mode, Tally tally)
    {
        if (!mode.StartRun(ignoreAttemptLimit: false)) throw new InvalidOperationException("The day's free run cannot be started");
        career.PlayOut();
        var run = mode.CurrentRun!;
        tally.Note("rings", run.Score);
        tally.Note("seconds", run is TimeAttackRunSession timed ? timed.ResultMs / 1000.0 : run.ActiveSeconds);
        tally.Note("coins", run.CoinsPaid);
        tally.Note("keys", run.KeysCollected);
        tally.Note("place", Place(mode, run.Result));
        return run;
    }

    static int Place(IDailyRunMode mode, int result) =>
        mode.Leaderboards.GetFinalTable(InfiniteLeaderboardPeriod.Day, mode.Progress.DayKey, result).PlayerRank;
}
