/*
 * Draws the league's side button in one of three states: a sign-in plate, a busy sign, or the
 * player's place, points and time left. UpdateView picks the state and writes the slower parts,
 * while UpdateTimer writes the minutes and seconds of the last day. Press leads to the sign-in or
 * to the table, depending on whether the league awaits a login. The widget also has the bots drift
 * when the lobby reports certain menu events.
 */
using static Spindrift.Leaderboards.LeaderboardCycleManager;

namespace Spindrift.Leaderboards;

/// <summary>The league's button in the lobby: place, points and time left, or at first a request to sign in.</summary>
public sealed class LeaderboardWidget : Component
{
    public const string ButtonName = "League";

    /// <summary>
    /// Both this widget and the league's screen follow the event by this name. Taking it with
    /// nameof makes a renamed method carry its followers along.
    /// </summary>
    internal const string Claimed = nameof(LeaderboardTelemetry.OnWeekRewardClaimed);

    const int Hour = 3600;

    readonly LeaderboardManager _league;
    readonly IGlobalStatesController _states = Resolver.Need<IGlobalStatesController>();
    readonly SideButton _button;
    readonly Label _head = Digits(), _minutes = Digits(), _seconds = Digits(), _points = Fonts.Number(32).Says().Shrinks(24);
    readonly SceneObject _line, _plate, _loading = new BusyFace { Radius = 14 }.At(0, 149, 120, 38),
        _gate = new PlateFace { Tones = Tones.Primary, Outline = 3 }.At(-12, 152, 144, 42,
            Fonts.Action(32, Palette.Ink).Says().Shrinks(24).In(Box.Fill(left: 6, right: 6)).Key("lb_join"));

    LeaderboardWidget(LeaderboardManager league)
    {
        (_league, _button) = (league, new SideButton(Icons.Trophy, "", Press));
        _line = new Row().At(-30, 151, 180, 40, _head.In(Box.Fit()), _minutes.In(Box.Fit()), _seconds.In(Box.Fit()));
        _plate = WellFace.Pill().At(2, 78, 116, 38, _points.In(Box.Fill(left: 6, right: 6)));
        // The plate lies over the lower part of the button, so it gets a press handler of its own
        // that does the same.
        _gate.Add(new Button(Press));
    }

    long SecondsLeft => (long)_league.GetPreciseSecondsUntilCycleEnd();

    /// <summary>The time left, formatted by a text key that takes days, hours, minutes and seconds.</summary>
    internal static string TimeText(string key, long seconds) =>
        Loc.Format(key, seconds / SecondsPerDay, seconds % SecondsPerDay / Hour, seconds % Hour / 60, seconds % 60);

    internal static void AddTo(LobbyLayers lobby, LeaderboardManager league)
    {
        var widget = new LeaderboardWidget(league);
        lobby.AddSideButton(LobbySide.Left, order: 0, widget._button, ButtonName).Key("lb_title").With(widget);
    }

    protected override void Wake()
    {
        Object.Add([_plate, _line, _loading, _gate]);       // added now, so that they are drawn above the button's own parts
        _states.OnBehaviourMenuElementsCalledAction += OnMenu;
        // The hours are among the watched values because the head shows them; the minutes and
        // seconds are left to UpdateTimer.
        this.Follow(UpdateView).Language().Event(typeof(LeaderboardTelemetry), Claimed)
            .Value(() => (_league.IsAwaitingLogin, _league.IsLoading, _league.GetLeaderboardEntries(), SecondsLeft / Hour));
        // The cap keeps this value constant while more than a day is left, so it starts to change
        // only on the last day, when the digits are visible.
        this.Follow(UpdateTimer).Value(() => Math.Min(SecondsLeft, SecondsPerDay));
    }

    /// <summary>
    /// Undoes the subscription made in Wake, or the controller would go on calling a destroyed
    /// widget.
    /// </summary>
    protected override void Destroyed() => _states.OnBehaviourMenuElementsCalledAction -= OnMenu;

    static Label Digits() => Fonts.Number(32, Palette.SaffronHi).Lifted().Says();

    void OnMenu(string eventName)
    {
        if (eventName is BehaviourEvents.GoToMenu or BehaviourEvents.StartGame) _league.ApplyBotsDrift();
    }

    void UpdateView()
    {
        var isGated = _gate.ActiveSelf = _league.IsAwaitingLogin;
        // The entry is null while gated, while loading, or when the league has none for the
        // player. The busy sign covers the last two cases.
        var own = isGated || _league.IsLoading ? null : _league.GetPlayerEntry();
        _loading.ActiveSelf = !isGated && own is null;
        _line.ActiveSelf = _plate.ActiveSelf = own != null;
        _button.Notice = own != null && _league.GetUnclaimedReward() != null ? "!" : "";
        if (own is null) return;
        // Read once, so that the choice of format and the number shown agree.
        var left = SecondsLeft;
        _points.Text = LeaderboardEntryView.Points(own.currentRp);
        // The last day's clock leaves no room for the dot.
        _head.Text = left < SecondsPerDay ? $"#{own.rank} {left / Hour:00}" : $"#{own.rank} · {TimeText("lb_widget_timer", left)}";
    }

    void UpdateTimer()
    {
        var left = SecondsLeft;
        // Sixtieth receives totals, not remainders: with 3725 seconds left it gets 62 and 3725,
        // while the head shows 01 for the hours.
        _minutes.Object.ActiveSelf = _seconds.Object.ActiveSelf = left < SecondsPerDay;
        (_minutes.Text, _seconds.Text) = (TickingClock.Sixtieth(left / 60), TickingClock.Sixtieth(left));
    }

    void Press()
    {
        if (_league.IsAwaitingLogin) Run(SignIn());
        else LeaderboardsPopupFactory.Show(LeaderboardsPopups.Main);
    }

    /// <summary>Asks the player to sign in, and then shows the table.</summary>
    IEnumerator SignIn()
    {
        yield return PlatformLoginPopup.ShowAsync(new PlatformLoginRequest(_league.TryManualLogin, OnLoginDeclined));
        // Checked only after the login popup has finished, so the table opens just for a player
        // whose online league is active by then.
        if (_league.IsOnlineActive) LeaderboardsPopupFactory.Show(LeaderboardsPopups.Main);
    }

    void OnLoginDeclined()
    {
        _league.PlayWithBotsForThisRun();
        _league.ApplyBotsDrift();
    }
}
