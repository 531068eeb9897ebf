namespace Spindrift.Modes;

public sealed class InfiniteWindow(InfiniteManager manager)
    : DailyRunWindow(manager, DailyLook.Infinite, new InfinitePlayTab(manager), period => new InfiniteTableTab(manager, period))
{
    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, nameof(InfiniteWindow));

    public static InfiniteWindow? Current => OpenPopups.Current.Find<InfiniteWindow>();

    protected override string DayText => InfiniteText.Get("inf_header_date", InfiniteFormat.Date(InfiniteClock.DayKey()));

    protected override string WeekNoteKey => "inf_week_note";
}

public sealed class InfinitePlayTab(InfiniteManager manager) : DailyRunPlayTab(manager, DailyLook.Infinite, "inf");

public sealed class InfiniteTableTab(InfiniteManager manager, InfiniteLeaderboardPeriod period)
    : DailyTableTab(manager, period, new InfiniteRewardsListView(), pinsPlayer: false)
{
    protected override string? ToPlace(InfiniteLeaderboardTable table) =>
        Mode.Leaderboards.GetNextRewardTarget(table, Mode.Progress.Best(Period)) is { } target
            ? InfiniteText.Get("inf_to_place_run", target.Place, target.RingsNeeded)
            : null;
}

public sealed class InfiniteRewardsListView : DailyRewardsListView;
