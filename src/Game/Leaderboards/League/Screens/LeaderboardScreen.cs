/*
 * Builds the league's window and keeps it in step with the league manager. Layout makes the parts,
 * Wake ties three update methods to the values they show, and opening the window forces one more
 * refresh. Refresh reads the entries once and hands them to the podium, the table, the player's
 * card and the rival's card. Each pillar, row and rival card carries a LeaderboardEntryView on its
 * object, which Bound looks up to fill it.
 */
using Spindrift.Level;

namespace Spindrift.Leaderboards;

/// <summary>The league's window: the podium, the table around the player, the next rival, and the way into a run.</summary>
public sealed class LeaderboardScreen : UIDisplayWindow
{
    const float Dock = 520;

    readonly LeaderboardManager _league = Resolver.Need<LeaderboardManager>();
    readonly Podium _podium = new();
    readonly OwnCard _own = new();
    readonly RivalCard _rival = new();
    readonly Rows<LeaderboardEntry> _rows = new(static _ => EntryRow());
    readonly Badge _rewardIndicator = new("");
    readonly PushButton _booster = new()
    {
        Tones = Tones.Second, Icon = LeaderboardsBoosterPopup.Picture, IconSize = 104, TextSize = 80,
        Clicked = static () => LeaderboardsPopupFactory.Show(LeaderboardsPopups.Booster),
    };
    /// <summary>
    /// The second of these faces has the same box as the rival card. Refresh shows at most one of
    /// the two.
    /// </summary>
    readonly SceneObject _loading = new BusyFace { Radius = 56 }.In(Box.Fill(top: TableScreen.Head, bottom: Dock)),
        _youAreOne = new WellFace { Radius = 36 }.At(452, 36, 588, 146,
            new Icon(Icons.Crown).At(28, 18, 110, 110),
            Fonts.Display(60, Palette.SaffronHi).Says().Shrinks(30).In(Box.Fill(left: 156, right: 28)).Key("lb_you_are_first"));
    ScrollView _table = null!;
    Follower _view = null!;

    protected override bool IsFullScreen => true;

    protected override SceneObject Layout()
    {
        // The clock switches format by the time left: a running clock within the last day, and a
        // text with days before that.
        var head = TableScreen.Top(_podium, "lb_title", HideWindow,
            WellFace.Clock(Box.At(390, 148, 300, 58), time => time.Shows(
                () => (long)_league.GetPreciseSecondsUntilCycleEnd(), static left => left < LeaderboardCycleManager.SecondsPerDay
                    ? TimeUtils.Clock(TimeSpan.FromSeconds(left))
                    : LeaderboardWidget.TimeText("lb_screen_timer", left))),
            new PushButton { Tones = Tones.Neutral, Icon = Icons.Gift, Clicked = OpenRewards }.At(30, 22, 112, 104).Named("Rewards"),
            _rewardIndicator.At(110, 8, 46, 46));
        // Refresh takes these views for granted through Bound, so each pillar must get its view
        // here.
        foreach (var pillar in _podium.Pillars) pillar.Object.Add(new LeaderboardEntryView(pillar));
        _table = TableScreen.List(_rows);
        return new("League", Box.Fill())
        {
            TableScreen.Backdrop(Dock, _table),
            _loading,
            head,
            TableScreen.Dock(Dock,
                _own.Build(Box.At(44, 36, 392, 146)),
                _rival.Build(Box.At(452, 36, 588, 146)).With(new LeaderboardEntryView(_rival)),
                _youAreOne,
                _booster.At(44, 242, 340, 188).Named("Booster"),
                new PushButton { IsDisplay = true, TextSize = 124, Breathes = true, Clicked = Play }
                    .At(424, 242, 612, 188).Named("Play").Key("play")),
        };
    }

    protected override void Wake()
    {
        // Wake can only set up the followers; as long as the window is not visible, Refresh
        // returns at once.
        _view = this.Follow(Refresh).Language().Value(() => (_league.IsLoading, _league.GetLeaderboardEntries()));
        this.Follow(ShowBooster).Value(_league.GetBoosterRemainingSeconds);
        this.Follow(ShowReward).Value(_league.GetLeaderboardEntries).Event(typeof(LeaderboardTelemetry), LeaderboardWidget.Claimed);
    }

    protected override void OpenedElement()
    {
        // The league is told first, so the refresh after it shows whatever that call changed. The
        // refresh itself is needed because earlier ones were skipped while the window was hidden.
        _league.OnLeaderboardOpened("widget");
        _view.Refresh();
    }

    static SceneObject EntryRow()
    {
        var row = new RankedRow();
        return row.Build().With(new LeaderboardEntryView(row));
    }

    static LeaderboardEntryView Bound(StandingView view) => view.Object.Get<LeaderboardEntryView>()!;

    void Refresh()
    {
        if (!isVisible) return;
        var isLoading = _loading.ActiveSelf = _league.IsLoading;
        // An empty list while loading sends the screen down the same path as a league without
        // entries: pillars, both cards and the crown are hidden.
        var entries = isLoading ? [] : _league.GetLeaderboardEntries();
        var (own, rival) = (LeaderboardSortSystem.FindPlayerEntry(entries), LeaderboardSortSystem.FindNearestUpperBot(entries));
        // With two entries, only the first two pillars stay active. The assignment inside the
        // condition both sets the state and decides whether to bind.
        for (var i = 0; i < _podium.Pillars.Count; i++)
            if (_podium.Pillars[i].Object.ActiveSelf = i < entries.Count) Bound(_podium.Pillars[i]).Bind(entries[i]);
        // The rows must be set before RowOf is asked below, as it looks for the rows of these same
        // entries.
        _rows.Items = entries;
        (_own.Object.ActiveSelf, _rival.Object.ActiveSelf) = (own != null, rival != null);
        _youAreOne.ActiveSelf = own != null && rival is null;
        if (own is null) return;

        _own.Show(LeaderboardEntryView.StandingOf(own));
        if (_rows.RowOf(own) is { } row) _table.ScrollTo(row);
        if (rival is null) return;
        // With the rival at 340 points and the player at 300, the card shows 40 and the rival's
        // row in the table shows +40.
        var gap = rival.currentRp - own.currentRp;
        Bound(_rival).Bind(rival);
        _rival.Gap = gap;
        _rows.RowOf(rival)?.Get<LeaderboardEntryView>()!.SetRpDiff(gap);
    }

    void ShowBooster()
    {
        var left = _league.GetBoosterRemainingSeconds();
        // A running booster locks the button and turns its text into a countdown: 125 seconds read
        // 02:05.
        _booster.Interactable = left == 0;
        _booster.Text = left > 0 ? $"{left / 60:D2}:{left % 60:D2}" : LeaderboardsBoosterPopup.Factor;
    }

    void ShowReward() => _rewardIndicator.Text = _league.GetUnclaimedReward() is null ? "" : "!";

    /// <summary>
    /// A prize waiting to be claimed goes first. The list of prizes opens only if there is none.
    /// </summary>
    void OpenRewards()
    {
        if (_league.GetUnclaimedReward() is { } reward) WeeklyResultsPanel.Show(reward);
        else LeaderboardsPopupFactory.Show(LeaderboardsPopups.WeeklyReward);
    }

    void Play()
    {
        HideWindow();
        Resolver.Need<IInGameEntry>().EnterInGame(ObsidiaInGameEntry.OwnLevelKey);
    }
}
