/*
 * Shows the result of a Time Attack run by giving the shared daily result popup its text keys and
 * time formats.
 */
namespace Spindrift.Modes;

public sealed class TimeAttackResultPopup() : DailyResultPopup(Resolver.Need<TimeAttackManager>(), DailyLook.TimeAttack)
{
    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, nameof(TimeAttackResultPopup));

    protected override (string Date, string ThisRun, string Unit, string DayBest) Keys =>
        ("ta_header_date", "ta_this_run", "ta_run_time", "ta_day_best_label");

    public static void Show() => Show(Link);

    /// <summary>
    /// A best below 1 is no result to measure from, so no distance to a place is given.
    /// </summary>
    protected override string? Reach(InfiniteRewardTarget? target, int best) => best < 1 ? null : TimeAttackFormat.ToPlace(target, best);

    protected override string Score(long score) => TimeAttackFormat.Precise(score);

    protected override string Detail(DailyRunSession run)
    {
        // The rank comes from the week's table. The run's Score is its number of rings here, not
        // its time.
        var place = InfiniteFormat.Place(run.Mode.Leaderboards.GetTable(InfiniteLeaderboardPeriod.Week).PlayerRank);
        return $"{TimeAttackText.Get("ta_rings", run.Score)} · {TimeAttackText.Get("ta_week_rank", place)}";
    }
}
