/*
 * Puts the play tab above a switch between two tables, day and week, and keeps all of it current.
 * Wake subscribes Show to the events of the mode, which redraws everything, and Tick to the clock,
 * which renews only the times. OpenedElement prepares the mode's data, then sets _hearsNews and
 * selects a tab; until then, and after closing, Show and Tick do nothing. Select marks one Choice
 * as chosen, and TableTab, the header and the play tab's rank all follow from that.
 */
using Spindrift.Leaderboards;

namespace Spindrift.Modes;

/// <summary>The window of a daily mode: date and countdown, play button, and the table of the day or week.</summary>
public abstract class DailyWindow : UIDisplayWindow
{
    const string TimerDigitsColor = "#8BF5CB";
    const float Head = 1098;

    readonly DailyMode _mode;
    readonly DailyLook _look;
    readonly Label _date = Fonts.Label(36, Palette.Foam).Says(), _timer = Fonts.Number(36, Palette.Foam).Says();
    readonly Choice _day, _week;
    readonly PushButton _rewards = new() { Icon = Icons.Gift };
    readonly DailyBanner _login;
    readonly SceneObject _tabs = new("Tabs", Box.Fill());
    /// <summary>
    /// Null until Wake has run, so RefreshAll, Select and ToggleRewards must not be called earlier.
    /// </summary>
    Follower _view = null!;
    /// <summary>
    /// The day for which the tables were last requested; Tick compares it with the current day.
    /// </summary>
    string _shownDayKey = "";
    /// <summary>
    /// True only while the window is open and prepared. The subscriptions outlive a closing, so
    /// Show and Tick check this themselves.
    /// </summary>
    bool _hearsNews;

    protected DailyWindow(DailyMode mode, DailyLook look, DailyPlayTab playTab, Func<InfiniteLeaderboardPeriod, DailyTableTab> tableTab)
    {
        (_mode, _look, PlayTab) = (mode, look, playTab);
        _day = new Choice(tableTab(InfiniteLeaderboardPeriod.Day), Icons.Star, "inf_tab_day", () => Select(InfiniteTab.Day));
        _week = new Choice(tableTab(InfiniteLeaderboardPeriod.Week), Icons.Trophy, "inf_tab_week", () => Select(InfiniteTab.Week));
        _login = new DailyBanner(Icons.Trophy, "login_yes", "Login", Login, isQuiet: true);
        _rewards.Clicked = ToggleRewards;
        // The play tab knows nothing of the window; this event is how a started run closes it.
        playTab.Started += Close;
    }

    public DailyPlayTab PlayTab { get; }

    /// <summary>The selected table.</summary>
    public DailyTableTab TableTab => (_week.IsChosen ? _week : _day).Table;

    protected sealed override bool IsFullScreen => true;

    /// <summary>The date in the header.</summary>
    protected abstract string DayText { get; }

    protected abstract string WeekNoteKey { get; }

    public void Select(InfiniteTab tab) => Select(tab, isAnimated: true);

    public void RefreshAll() => _view.Refresh();

    public void ToggleRewards()
    {
        TableTab.RewardsList.Toggle();
        RefreshAll();
    }

    public void Close() => HideWindow();

    public void Login() => Run(SigningIn());

    protected static string Digits(string time) => $"<color={TimerDigitsColor}>{time}</color>";

    protected virtual string DayCountdown() => DailyTableTab.Ending(InfiniteLeaderboardPeriod.Day, Digits);

    /// <summary>Called on opening, before anything is marked as seen or refreshed.</summary>
    protected virtual void OnOpened(InfiniteTab tab) { }

    /// <summary>Additional buttons, positioned on the reference canvas.</summary>
    protected virtual SceneObject[] Extras() => [];

    protected sealed override SceneObject Layout()
    {
        _tabs.Add([_day.Table.Object, _week.Table.Object]);
        _timer.Margins = new Insets(8, 0, 22, 0);
        // A column as wide as the canvas, centred, from the bottom edge up to Head below the top.
        // Extra screen height therefore goes to the table.
        var lower = new Box
        {
            AnchorMin = new(0.5f, 0), AnchorMax = new(0.5f, 1),
            OffsetMin = new(-Screen.CanvasWidth / 2, 0), OffsetMax = new(Screen.CanvasWidth / 2, -Head),
        };
        var head = new SceneObject("Head", Edges.Upper())
        {
            new RaysFace { Color = Palette.Abyss5.Fade(0.4f), Count = 14, Length = 900 }.At(540, 490, 0, 0),
            PlayTab.Object,
            Fonts.Display(104, Palette.White).Lifted().Says().Shrinks(56).At(160, 28, 760, 112).Key(_look.TitleKey),
            new Row { Spacing = 22 }.At(20, 148, 1040, 58,
                _date.In(Box.Fit()),
                WellFace.Pill().In(new Box { FitsWidth = true, SizeDelta = new(0, 56) },
                    new Icon(Icons.Clock).In(Box.Of(60, 60)), _timer.In(Box.Fit())).With(new Row())),
            new PushButton { Tones = Tones.Neutral, Icon = Icons.Close, Clicked = Close }.At(950, 22, 100, 96).Named("Close"),
            new WellFace { Radius = 38 }.At(40, 976, 856, 118, _day.Build(10).Named("Day"), _week.Build(432).Named("Week")),
            _rewards.At(920, 982, 120, 106).Named("Rewards"),
        };
        head.Add(Extras());
        return new("Daily", Box.Fill())
        {
            new StripFace { Paint = new(Palette.SeaMid, Palette.SeaOuter, 0.55f, Palette.SeaEdge) }.In(Box.Fill()),
            head, new SceneObject("Lower", lower) { _login.Object, _tabs }, new InfiniteRewardBlob().In(Box.Of(0, 0)),
        };
    }

    protected sealed override void Wake()
    {
        // Find may give no league manager, hence the null checks where its event is followed
        // below.
        var (boards, rewards, league) = (_mode.Leaderboards, _mode.Rewards, Resolver.Find<LeaderboardManager>());
        _view = this.Follow(Show).Language()
            .Event(show => boards.OnUpdated += show, show => boards.OnUpdated -= show)
            .Event(show => rewards.OnChanged += show, show => rewards.OnChanged -= show)
            .Event(show => _mode.Progress.OnStateChanged += show, show => _mode.Progress.OnStateChanged -= show)
            .Event(show => league?.OnRealEntriesUpdated += show, show => league?.OnRealEntriesUpdated -= show);
        // Integer division drops the fraction, so the followed value changes once a second.
        this.Follow(Tick).Value(static () => InfiniteClock.UtcNow.Ticks / TimeSpan.TicksPerSecond);
    }

    protected sealed override void OpenedElement()
    {
        // A tab requested through the popups wins; without popups or a request the window opens on
        // the day.
        var tab = _look.Popups()?.PendingTab ?? InfiniteTab.Day;
        _mode.RefreshPeriod();
        OnOpened(tab);
        _mode.Progress.MarkWindowOpened();
        // Recorded along with the refresh below, so that the first Tick does not take the day for
        // a new one and ask again.
        _shownDayKey = InfiniteClock.DayKey();
        _mode.Leaderboards.Refresh(force: false);
        _hearsNews = true;       // set last, so that each change above does not rebuild the tables
        // If SigningIn stopped before its last line, the button would still be disabled from the
        // previous opening.
        _login.Button.Interactable = true;
        Select(tab, isAnimated: false);
    }

    protected sealed override void ClosedElement() => _hearsNews = false;

    void Select(InfiniteTab tab, bool isAnimated)
    {
        var (chosen, other) = tab == InfiniteTab.Week ? (_week, _day) : (_day, _week);
        var isNew = !chosen.IsChosen;
        // Choosing a tab leads to its table, so its rewards list is closed, even if the tab was
        // already selected.
        if (chosen.Table.RewardsList.IsShown) chosen.Table.RewardsList.Toggle();
        // Pressing the selected tab again keeps the scroll position; a change of tab or an opening
        // goes to the player. The request has to come before RefreshAll, which carries it out.
        if (isNew || !isAnimated) chosen.Table.RequestScrollToPlayer();
        // Nothing fades or pops when the selected tab is pressed again, since its table is already
        // visible.
        chosen.Choose(true, isAnimated && isNew);
        other.Choose(false, isAnimated && isNew);
        RefreshAll();
    }

    void Show()
    {
        if (!_hearsNews) return;
        // The banner returns 122 when shown and 0 when hidden, and the tables move down by that
        // much.
        var top = _login.Show(_mode.Leaderboards.ShouldOfferLogin ? InfiniteText.Get("inf_login_banner") : null);
        _tabs.Box!.OffsetMax = new(0, -top);
        _rewards.Tones = TableTab.RewardsList.IsShown ? Tones.Second : Tones.Neutral;
        // Set before the play tab's Refresh, which reads it to choose the table for the player's
        // place.
        PlayTab.RankPeriod = TableTab.Period;
        PlayTab.Refresh();
        TableTab.Refresh();
        ShowHeader();
    }

    void ShowHeader() => (_date.Text, _timer.Text) = _week.IsChosen
        ? (InfiniteText.Get(WeekNoteKey), DailyTableTab.Ending(InfiniteLeaderboardPeriod.Week, Digits))
        : (DayText, DayCountdown());

    void Tick()
    {
        if (!_hearsNews) return;
        // The var pattern matches any value and only names the key. Storing it at once limits the
        // request to one per change of day.
        if (InfiniteClock.DayKey() is var today && today != _shownDayKey)
        {
            _shownDayKey = today;
            _mode.Leaderboards.Refresh(force: false);
        }
        ShowHeader();
        TableTab.RefreshTimer();
        PlayTab.RefreshTimer();
    }

    /// <summary>
    /// Runs as a coroutine: the button stays disabled while the login popup is awaited, so a second
    /// press cannot open another.
    /// </summary>
    IEnumerator SigningIn()
    {
        _login.Button.Interactable = false;
        yield return PlatformLoginPopup.ShowAsync(new PlatformLoginRequest(_mode.Leaderboards.Login)
        {
            TitleKey = "inf_login_popup_title", MessageKey = "inf_login_popup_message", DeclineKey = "inf_login_popup_decline",
        });
        _login.Button.Interactable = true;
    }

    /// <summary>A table with its half of the switch, which is raised while selected.</summary>
    sealed class Choice(DailyTableTab table, string icon, string key, Action pressed)
    {
        readonly ButtonFace _block = new() { Tones = Tones.Second, Radius = 30, Lip = 10 };
        readonly Label _word = Fonts.Action(40).Says();

        internal DailyTableTab Table => table;

        internal bool IsChosen { get; private set; }

        /// <summary>
        /// Called with 10 and 432, the two halves of 414 leave 8 between them and 10 at either end
        /// of the 856 wide well.
        /// </summary>
        internal SceneObject Build(float x) => new Image { Color = Color.Clear }.At(x, 10, 414, 98,
            _block.In(Box.Fill()),
            new Row { Spacing = 14 }.In(Box.Fill(bottom: 6), new Icon(icon).In(Box.Of(60, 60)), _word.In(Box.Fit()).Key(key)))
            .With(new Button(pressed));

        /// <summary>
        /// The raised block appears only on the chosen half and pops in only when animated; the
        /// table is shown or hidden in the same call, so switch and table agree.
        /// </summary>
        internal void Choose(bool isChosen, bool isAnimated)
        {
            (IsChosen, _block.Object.ActiveSelf, _word.Color) = (isChosen, isChosen, isChosen ? Palette.Ink : Palette.Foam);
            if (isChosen && isAnimated) _block.Object.PopIn();
            table.SetVisible(isChosen, isAnimated);
        }
    }
}
