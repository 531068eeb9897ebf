/*
 * Shows what an endless run achieved: its score, the day's best, the player's place and the goods
 * earned. Show starts a coroutine on the level that opens the popup, waits until the game can be
 * entered and leaves for the lobby, so the buttons only have to close the window. Play Again first
 * files a request with the mode, which the lobby's step consumes. Layout builds the controls and
 * subscribes to changes, OpenedElement stores the run and fills them in, and ShowStanding repeats
 * at every leaderboard update because the place can arrive late.
 */
using System.Numerics;
using Spindrift.Leaderboards;
using Spindrift.Lobby;

namespace Spindrift.Modes;

/// <summary>Shows the result and reward of an endless run. The lobby follows however this closes.</summary>
public abstract class DailyResultPopup(IDailyRunMode mode, DailyLook look) : UIDisplayWindow
{
    const float CountSeconds = 0.9f, Wide = 860;

    readonly Label _date = DailyArt.Caption(42), _score = Fonts.Number(214, look.Accent).Lifted().Says().Shrinks(90),
        _unit = DailyArt.Caption(40), _detail = Fonts.Body(38, Palette.Foam).Says().Shrinks(24), _reach = Fonts.Body(38).Says().Shrinks(24),
        _shift = Fonts.Number(56).Says(), _earned = Fonts.Number(78).Says().Shrinks(44);
    readonly Change _best = new(), _place = new();
    readonly Icon _shiftArrow = new(Icons.Up);
    readonly RunPrice _price = new(mode.Attempts.Ticket);
    readonly ParticleSystem[] _cannons = [Paper.Cannon(), Paper.Cannon()];
    /// <summary>
    /// Created in Layout, so nothing may use them before it has run.
    /// </summary>
    SceneObject _newBadge = null!, _shiftRoot = null!;
    /// <summary>
    /// Null until the popup opens with a finished run; until then ShowStanding ignores leaderboard
    /// updates.
    /// </summary>
    DailyRunSession? _run;
    /// <summary>
    /// The rank drawn last. It starts at -1 so that a first rank of 0 still counts as a change and
    /// is drawn.
    /// </summary>
    int _shownRank = -1;

    /// <summary>Keys of the texts around the score.</summary>
    protected abstract (string Date, string ThisRun, string Unit, string DayBest) Keys { get; }

    protected sealed override bool IsFullScreen => true;

    protected sealed override bool EndsRun => true;

    /// <summary>Asks the lobby to start another run. Without a ticket it opens the mode's window.</summary>
    public void PlayAgain()
    {
        // A second press while the window is closing must not file another request.
        if (IsHiding) return;
        if (mode.Attempts.State != InfiniteAttemptState.Locked) mode.RequestPlayAgain();
        HideWindow();
    }

    public void Continue() => HideWindow();

    /// <summary>Opens the popup in the run's scene. If that fails, the lobby follows directly.</summary>
    protected static void Show(PathAndBundleNamePair link)
    {
        // The coroutine belongs to the level and not to the popup, so it can go on after the
        // window has closed. Without a level nothing is shown.
        if (LevelManager.Instance is { } level) level.Run(ShowAndLeave());

        IEnumerator ShowAndLeave()
        {
            // Without a windows manager the popup is skipped, but the wait and the exit below
            // still take place.
            if (S.DI<IWindowsManager>() is { } windows) yield return windows.ShowWindowAsync(link);
            while (!Resolver.Need<IInGameEntry>().CanEnterInGame) yield return null;
            ModeExit.LeaveToLobby();
        }
    }

    /// <summary>Text for what the next better reward needs; null to show none.</summary>
    protected abstract string? Reach(InfiniteRewardTarget? target, int best);

    /// <summary>Formats a score, including 0.</summary>
    protected abstract string Score(long score);

    /// <summary>A line below the disc.</summary>
    protected virtual string Detail(DailyRunSession run) => "";

    protected sealed override SceneObject Layout()
    {
        _newBadge = new PlateFace { Tones = Tones.Damage, Radius = 20, Lip = 5 }.In(Box.Of(132, 62),
            Fonts.Display(38).OnCoral().Says().Shrinks(18).In(Box.Fill(8, 0, 8, 4)).Key("inf_new_badge"));
        _newBadge.Angle = -5;
        _shiftRoot = new Row { Spacing = 4 }.In(Box.Fit(), _shiftArrow.In(Box.Of(52, 52)), _shift.In(Box.Fit()));
        this.Follow(ShowStanding).Event(mode.Leaderboards, nameof(mode.Leaderboards.OnUpdated));
        // The price depends on the ticket balance as well as on the attempt state, so it is
        // redrawn when either changes.
        this.Follow(() => _price.Show(mode.Attempts.State, mode.Attempts.TicketsPerRun)).Currency(mode.Attempts.Ticket)
            .Event(show => mode.Attempts.OnStateChanged += show, show => mode.Attempts.OnStateChanged -= show);
        SceneObject left = _cannons[0].At(0, 900, 0, 0), right = _cannons[1].At(1080, 900, 0, 0);
        (left.Angle, right.Angle) = (50, 96);
        var lines = new Column { Spacing = 24, Padding = new Insets(40, 272, 40, 52) };
        // Anchor and pivot both sit at the top, so the panel keeps its upper edge 520 below the
        // column's top and takes up any change of height at the bottom.
        var panel = new PanelFace().In(new Box { AnchorMin = new(0.5f, 1), AnchorMax = new(0.5f, 1), Pivot = new(0.5f, 1),
                Place = new(0, -520), SizeDelta = new(940, 0), FitsHeight = true },
            _detail.In(Box.Of(Wide, 44)),
            _best.Build(Keys.DayBest, _newBadge), _place.Build("inf_day_rank_label", _shiftRoot),
            _reach.In(Box.Of(Wide, 64)), _earned.In(Box.Of(Wide, 124)),
            new SceneObject("Again", Box.Of(820, 222))
            {
                new PushButton { IsDisplay = true, TextSize = 104, Breathes = true, HasPrice = true, Clicked = PlayAgain }
                    .At(0, 12, 820, 180).Named("PlayAgain").Key("inf_play_again"),
                _price.Over(0, 12),
            },
            new PushButton { Tones = Tones.Second, TextSize = 48, Clicked = Continue }
                .In(Box.Of(480, 116)).Named("Continue").Key("inf_continue")).With(lines);
        return new("Result", Box.Fill())
        {
            new DimFace().In(Box.Fill()),
            new SceneObject("Column", Box.Of(Screen.CanvasWidth, Screen.CanvasHeight))
            {
                new RaysFace { Color = Palette.Abyss5.Fade(0.5f), Count = 14, Length = 900 }.At(540, 478, 0, 0),
                left, right, Paper.Sinking().At(540, 200, 0, 0), panel, _date.At(140, 92, 800, 56),
                new PortraitFace { Tone = Palette.SeaCentre, Rim = Palette.Abyss1 }.At(248, 186, 584, 584,
                    new InfiniteRingsBackground { Mode = mode, ringCount = 3, Inner = 0.87f }.In(Box.Fill(26, 26, 26, 26)),
                    Fonts.Label(38).Says().Shrinks(22).At(152, 136, 280, 48).Key(Keys.ThisRun),
                    _score.At(92, 180, 400, 226), _unit.At(152, 404, 280, 50).Key(Keys.Unit, () => mode.CurrentRun?.Result ?? 0)),
            },
        };
    }

    protected sealed override void OpenedElement()
    {
        ExperianceController.Instance?.m_selfCG.Fade(visible: false);       // it would be drawn above all windows
        if (mode.CurrentRun is not { IsFinished: true } run) return;
        _run = run;
        var best = DayBest(run);
        _date.Text = InfiniteText.Get(Keys.Date, InfiniteFormat.Date(InfiniteClock.DayKey()));
        CountUp(run.Result);
        // Null when the best still stands, which makes the row show one value without an arrow.
        var before = run.HasBeatenDayBest ? Score(run.PreviousDayBest) : null;
        // A best below 1 means no score yet and gets the text for nothing instead of a formatted
        // zero.
        _best.Show(before, best < 1 ? InfiniteFormat.Nothing : Score(best), Palette.White);
        // The assignment within the condition is intended: it shows or hides the badge, and a
        // visible badge waits for the 0.9 seconds of counting before it pops in.
        if (_newBadge.ActiveSelf = run.HasBeatenDayBest) Reveal(_newBadge, CountSeconds);
        // Needs _run, which is set above; otherwise it would return at once.
        ShowStanding();
        Line(_earned, Earned(run));
        Reveal(_earned.Object, 0.5f);
    }

    /// <summary>
    /// An implausible run does not raise the best. With a previous best of 50, a result of 80 gives
    /// 80 if plausible and 50 if not, and a plausible 30 leaves 50.
    /// </summary>
    static int DayBest(DailyRunSession run) => run.IsPlausible ? Math.Max(run.Result, run.PreviousDayBest) : run.PreviousDayBest;

    /// <summary>
    /// Null and empty text both hide the label, so callers can pass on "nothing to say" unchecked.
    /// </summary>
    static void Line(Label label, string? text) => label.Object.ActiveSelf = (label.Text = text ?? "") != "";

    static void Reveal(SceneObject o, float after)
    {
        // Starting at zero keeps the object out of sight during the delay. The tween uses unscaled
        // time, so it also runs while game time stands still.
        o.Scale = Vector3.Zero;
        o.ScaleTo(1, Motion.PopTime).Ease(Ease.BackOut).After(after).Unscaled();
    }

    /// <summary>
    /// Joins the parts that apply. With 2 keys and 150 coins paid at a multiplier of 2 it gives
    /// "+2" and "+150 (×2)" with their icons: the multiplier is only mentioned, and CoinsPaid is
    /// printed as it is. If nothing applies the result is empty, and Line hides the label.
    /// </summary>
    static string Earned(DailyRunSession run)
    {
        List<string> parts = [];
        if (run.KeysCollected > 0) parts.Add($"<sprite name=\"{Icons.Key}\"> +{run.KeysCollected}");
        var factor = run.CoinMultiplier < 2 ? "" : $" <size=60%><color=#FFDC7A>(×{run.CoinMultiplier})</color></size>";
        if (run.CoinsPaid > 0) parts.Add($"<sprite name=\"{Icons.Coin}\"> +{run.CoinsPaid}{factor}");
        if (run.IsCoinLimitReached) parts.Add($"<size=55%>{InfiniteText.Get("inf_no_more_coins")}</size>");
        return string.Join("    ", parts);
    }

    void CountUp(int result)
    {
        _score.Text = Score(result);
        _score.Size = _score.UsedSize;      // keep the size of the final number, so that the text does not shrink while counting
        _score.Text = Score(0);
        // The share runs from 0 to 1 and is multiplied as a double, so large results keep their
        // digits and the last step shows the exact result. Halfway, a result of 49 gives 24.5,
        // which Math.Round takes to the even 24.
        _score.Object.Count(0, 1, CountSeconds, share => _score.Text = Score((long)Math.Round(result * (double)share)))
            .Ease(Ease.CubicOut).Unscaled().Then(() =>
            {
                _score.Object.ScaleTo(1, Motion.PopTime).From(1.15f).Ease(Ease.BackOut).Unscaled();
                // The badge is read when the count ends, not when it starts, because OpenedElement
                // sets it only after calling CountUp.
                Resolver.Find<IAudioSystem>()?.PlaySFX(_newBadge.ActiveSelf ? SoundNumber.LevelUp : SoundNumber.Prize);
                if (!_newBadge.ActiveSelf) return;
                foreach (var cannon in _cannons) cannon.Play();
            });
    }

    /// <summary>Shows the player's place. The online rows around it arrive only after the run's score was sent.</summary>
    void ShowStanding()
    {
        if (_run is not { } run) return;
        // The best comes from the run and not from the table, so the next reward target does not
        // depend on the score having been sent.
        var (table, best) = (mode.Leaderboards.GetTable(InfiniteLeaderboardPeriod.Day), DayBest(run));
        Line(_detail, Detail(run));
        Line(_reach, Reach(mode.Leaderboards.GetNextRewardTarget(table, best), best));
        // Redraws only for a new rank, or each update would replay the arrow's pop. The comparison
        // is with the place before the run, even after several updates: from 12 by way of 10 to 9
        // it ends as a gain of 3.
        if (_shownRank != table.PlayerRank) BindRank(run.DayRankBefore, _shownRank = table.PlayerRank);
    }

    void BindRank(int before, int after)
    {
        // A rank below 1 means no place, so there is a move only between two real and different
        // places. From 12 to 9 shows both places, an upward arrow and 3; from 0 to 9 shows just
        // the 9.
        var hasMoved = _shiftRoot.ActiveSelf = before >= 1 && after >= 1 && before != after;
        _place.Show(hasMoved ? InfiniteFormat.Place(before) : null, InfiniteFormat.Place(after), Places.ColorOf(after));
        if (!hasMoved) return;
        (_shiftArrow.Name, _shift.Color) = after < before ? (Icons.Up, Palette.MintHi) : ("down", Palette.CoralHi);
        _shift.Text = $"{Math.Abs(before - after)}";
        // Follows 0.2 seconds after the score has finished counting, so that it does not compete
        // with the badge.
        Reveal(_shiftRoot, CountSeconds + 0.2f);
    }

    /// <summary>A value, with its previous one if the run has changed it.</summary>
    sealed class Change
    {
        readonly Label _before = Fonts.Number(52, Palette.Mist).Says(), _now = Fonts.Number(80).Lifted().Says();
        readonly SceneObject _arrow = new Icon(Icons.ArrowR) { IsFlat = true, Color = Palette.Mist }.In(Box.Of(36, 36));

        /// <summary>
        /// The last argument goes to the end of the row: the "new" badge for the best, the arrow
        /// with the number of places for the rank.
        /// </summary>
        internal SceneObject Build(string labelKey, SceneObject end)
        {
            var label = Fonts.Label(32, Palette.Foam).Tells().Shrinks(20);
            label.Anchor = TextAnchor.Middle;
            return new WellFace().In(Box.Of(Wide, 128), label.At(32, 14, 230, 100).Key(labelKey),
                new Row { Spacing = 16, Pack = Pack.End }.In(Box.Fill(right: 28), _before.In(Box.Fit()), _arrow, _now.In(Box.Fit()), end));
        }

        /// <summary>
        /// Pass null, not an empty text, for an unchanged value: Line hides both, but the arrow
        /// goes only for null.
        /// </summary>
        internal void Show(string? before, string now, Color color)
        {
            Line(_before, before);
            (_arrow.ActiveSelf, _now.Text, _now.Color) = (before != null, now, color);
        }
    }
}
