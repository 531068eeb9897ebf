/*
 * Assembles the duel league's main window from a play tab and a table tab for each period the base
 * class requests, and adds a rules button. The tabs and the window share one DuelTable.
 */
namespace Spindrift.Modes;

public sealed class DuelWindow(DuelTable table)
    : DailyWindow(table, DailyLook.Duel, new DuelPlayTab(table), period => new DuelTableTab(table, period))
{
    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, nameof(DuelWindow));

    public static DuelWindow? Current => OpenPopups.Current.Find<DuelWindow>();

    protected override string DayText => InfiniteText.Get("duel_header_date", InfiniteFormat.Date(InfiniteClock.DayKey()));

    protected override string WeekNoteKey => "duel_week_note";

    protected override SceneObject[] Extras() =>
    [
        new PushButton { Tones = Tones.Neutral, Icon = Icons.Info, Clicked = ShowRules }.At(30, 22, 100, 96).Named("Rules"),
    ];

    static void ShowRules() => Resolver.Find<DuelTablePopupFactory>()?.ShowRules();
}

/// <summary>
/// The player's row is pinned in the day table but not in the week table. ToPlace chooses the
/// target by the higher of best and current rating, but measures the gap from the current one: best
/// 1080, current 1050 and a target of 1100 show 50.
/// </summary>
public sealed class DuelTableTab(DuelTable table, InfiniteLeaderboardPeriod period)
    : DailyTableTab(table, period, new DuelRewardsListView(), pinsPlayer: !period.IsWeek())
{
    /// <summary>The text starts from the current rating, although the table ranks the day's best.</summary>
    protected override string? ToPlace(InfiniteLeaderboardTable table) => DuelTableFormat.ToPlace(
        Mode.Leaderboards.GetNextRewardTarget(table, Math.Max(Mode.Progress.Best(Period), DuelRating.Current)), DuelRating.Current);
}

public sealed class DuelRewardsListView : DailyRewardsListView;
