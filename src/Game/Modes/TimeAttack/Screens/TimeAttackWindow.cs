namespace Spindrift.Modes;

/// <summary>
/// The window of Time Attack. Its header shows the local day, which gives the free run; the table below follows the schedule day.
/// </summary>
public sealed class TimeAttackWindow(TimeAttackManager manager)
    : DailyRunWindow(manager, DailyLook.TimeAttack, new TimeAttackPlayTab(manager), period => new TimeAttackTableTab(manager, period))
{
    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, nameof(TimeAttackWindow));

    public static TimeAttackWindow? Current => OpenPopups.Current.Find<TimeAttackWindow>();

    protected override string DayText =>
        TimeAttackText.Get("ta_header_date", InfiniteFormat.Date(TimeAttackClock.LocalDayKey(TimeAttackClock.UtcNow)));

    protected override string WeekNoteKey => "ta_week_note";
}

public sealed class TimeAttackPlayTab(TimeAttackManager manager) : DailyRunPlayTab(manager, DailyLook.TimeAttack, "ta")
{
    /// <summary>Always the day, like the time and the reward beside the place.</summary>
    public override InfiniteLeaderboardPeriod RankPeriod { get => InfiniteLeaderboardPeriod.Day; set { } }
}

public sealed class TimeAttackTableTab(TimeAttackManager manager, InfiniteLeaderboardPeriod period)
    : DailyTableTab(manager, period, new TimeAttackRewardsListView(), pinsPlayer: true)
{
    protected override string? ToPlace(InfiniteLeaderboardTable table) => Mode.Progress.Best(Period) is > 0 and var best
        ? TimeAttackFormat.ToPlace(Mode.Leaderboards.GetNextRewardTarget(table, best), best)
        : null;
}

public sealed class TimeAttackRewardsListView : DailyRewardsListView;
