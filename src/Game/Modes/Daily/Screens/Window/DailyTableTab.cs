/*
 * Lays out the table of one period: a banner for an unclaimed reward, a line about the next one,
 * the rows or the rewards list, and a foot with the time left. Refresh reads everything from the
 * mode and stacks it from the top down, while RefreshTimer rewrites only the time. The window
 * fades the tab with SetVisible and may call RequestScrollToPlayer, which takes effect in the next
 * Refresh.
 */
namespace Spindrift.Modes;

/// <summary>The table of the day or week, with a waiting reward, the next one, and the end of the period.</summary>
public abstract class DailyTableTab : Component
{
    const float TabFadeDuration = 0.18f, TargetHeight = 64, Foot = 72;

    readonly CanvasGroup _group = new();
    readonly DailyBanner _unclaimed;
    readonly Label _toPlace = Fonts.Body(38).Says().Shrinks(24), _timer = Quiet(TextAlign.Left), _caption = Quiet(TextAlign.Centre),
        _updated = Quiet(TextAlign.Right);
    readonly SceneObject _list, _loading = new BusyFace { Radius = 40 }.In(Box.Fill(bottom: 140)),
        _empty = Fonts.Body(38, Palette.Mist).Says().Shrinks(24).In(Box.Fill(60, 0, 60, 0)).Key("inf_table_empty");
    /// <summary>
    /// Held until Refresh, because the scroll target depends on the entries and the content height
    /// that are set there.
    /// </summary>
    bool _pendingScrollToPlayer;

    protected DailyTableTab(DailyMode mode, InfiniteLeaderboardPeriod period, DailyRewardsListView rewardsList, bool pinsPlayer)
    {
        (Mode, Period, RewardsList) = (mode, period, rewardsList);
        Rows = new DailyRowsView(mode, showsRewards: !period.IsWeek(), pinsPlayer);
        _unclaimed = new DailyBanner(Icons.Gift, "inf_claim", "Claim", Claim) { Button = { Breathes = true } };
        _list = new SceneObject("List", Box.Fill(bottom: Foot)) { Rows.Object, _empty, _loading, rewardsList.Object };
        this.In(Box.Fill(), _unclaimed.Object, _toPlace.At(40, 0, 1000, TargetHeight), _list, new SceneObject("Foot", Box.FromBottom(Foot))
        {
            _timer.At(44, 0, 390, Foot), _caption.At(440, 0, 240, Foot), _updated.At(686, 0, 350, Foot),
        }).With(_group).ActiveSelf = false;
    }

    public InfiniteLeaderboardPeriod Period { get; }

    public DailyRowsView Rows { get; }

    public DailyRewardsListView RewardsList { get; }

    protected DailyMode Mode { get; }

    /// <summary>The text "Table closes in …". The time in it can be formatted.</summary>
    public static string Ending(InfiniteLeaderboardPeriod period, Func<string, string>? dress = null)
    {
        var left = InfiniteFormat.LongTimer(period.TimeToReset(InfiniteClock.UtcNow));
        return InfiniteText.Get(period.IsWeek() ? "inf_week_ends" : "inf_day_ends", dress?.Invoke(left) ?? left);
    }

    public void RequestScrollToPlayer() => _pendingScrollToPlayer = true;

    public void Refresh()
    {
        var boards = Mode.Leaderboards;
        var table = boards.GetTable(Period);
        var waiting = Mode.Rewards.UnclaimedReward;
        var top = _unclaimed.Show(waiting is null ? null : InfiniteText.Get("inf_unclaimed", InfiniteFormat.Date(waiting.dayKey)));
        // This text is set before the list is placed, because an empty one gives its space to the
        // list. The weekly table has no such line unless the rewards are shown.
        _toPlace.Text = RewardsList.IsShown ? InfiniteText.Get("inf_rewards_title") : Period.IsWeek() ? "" : ToPlace(table) ?? "";
        _toPlace.Object.In(40, top + 8, 1000, TargetHeight);
        // The list begins below whatever is above it: with banner and text that is 122 + 64 + 4 =
        // 190 from the top, with neither just 6.
        _list.Box!.OffsetMax = new(0, -top - (_toPlace.Text == "" ? 6 : TargetHeight + 4));

        RewardsList.Bind(Mode.Config);
        Rows.Object.ActiveSelf = !RewardsList.IsShown;
        Rows.Show(table);
        // Must follow Rows.Show, which finds the player's index and sets the height that limits
        // the offset.
        if (_pendingScrollToPlayer) Rows.ScrollToPlayer();
        _pendingScrollToPlayer = false;
        _empty.ActiveSelf = table.Entries.Count == 0 && !RewardsList.IsShown;
        // The busy face appears only over an empty table, so a refresh with entries already on
        // screen does not cover them.
        _loading.ActiveSelf = _empty.ActiveSelf && boards.IsRefreshing;
        (_updated.Text, _caption.Text) = (InfiniteFormat.Updated(table), table.IsOnline ? "" : InfiniteText.Get("inf_vs_bots"));
        RefreshTimer();
    }

    public void RefreshTimer() => _timer.Text = Ending(Period);

    public void Claim()
    {
        // The popup opens only if Claim returns a grant. Nothing is redrawn here, as the window
        // follows the rewards' OnChanged.
        if (Mode.Rewards.Claim(Mode.Rewards.UnclaimedReward) is { } grant) InfiniteRewardPopup.Show(grant);
    }

    internal void SetVisible(bool isVisible, bool isAnimated)
    {
        // A fade left over from a quick change of tabs would otherwise end later and set
        // ActiveSelf to its own, outdated value.
        Object.CancelTweens();
        _group.BlocksTouches = isVisible;
        if (!isAnimated)
        {
            (Object.ActiveSelf, _group.Alpha) = (isVisible, isVisible ? 1 : 0);
            return;
        }
        // The object has to be active for a fade in to be seen; when hiding, it stays active until
        // the fade has ended.
        if (isVisible) Object.ActiveSelf = true;
        _group.Fade(isVisible, TabFadeDuration).Then(() => Object.ActiveSelf = isVisible);
    }

    /// <summary>Text for what the day's next better reward needs; null to show none.</summary>
    protected abstract string? ToPlace(InfiniteLeaderboardTable table);

    static Label Quiet(TextAlign align) => Fonts.Body(32, Palette.Mist).Says(align: align).Shrinks(24);
}
