/*
 * Reads the session afresh in each Show and remembers what it last displayed, so that texts are
 * rebuilt only when a value changes or everything is stale. Bonuses and penalties come as events,
 * subscribed while the display is enabled, and are passed to TimeFloats. That keeps the sum still
 * in flight, which the timer leaves out, and reports each landing, which makes the timer swell in
 * the label's colour. The ticking in the last seconds follows the real time, not the displayed
 * one.
 */
using System.Numerics;

namespace Spindrift.Modes;

/// <summary>
/// Shows the time left, the day's best and the combo. Time won or lost flies from the ball to the timer, which includes it only on
/// arrival.
/// </summary>
public sealed class TimeAttackHud(TimeAttackRunSession run) : DailyRunHud(run)
{
    const float PunchSeconds = 0.35f, PunchGrowth = 0.18f, PulseGrowth = 0.12f;

    static readonly Color s_escape = Color.Hex("#4CE05A"), s_gold = Color.Hex("#FFD926"), s_penalty = Color.Hex("#FF4A4A");

    readonly Label _combo = Fonts.Display(56, Palette.SaffronHi).Lifted().Says();
    readonly SceneObject _comboLine = new("Combo", Box.At(280, 366, 520, 66), active: false) { new Row { Spacing = 16 } };
    readonly WellFace _pill = WellFace.Pill();
    readonly ComboDots _dots = new();
    readonly TimeFloats _floats = new();
    /// <summary>
    /// Time and best are kept in tenths of a second, the tick in whole seconds, where 0 means that
    /// no warning is due.
    /// </summary>
    long _shownTenths, _shownBest, _lastTickSecond;
    float _shownMultiplier;
    /// <summary>
    /// Negative infinity makes the last landing infinitely old, so the timer does not swell before
    /// the first one.
    /// </summary>
    double _punchStart = double.NegativeInfinity;
    Color _punchColor;
    bool _isDayBestTold;

    public override Label Headline { get; } = Fonts.Number(170, Palette.VioletHi).Lifted().Says();

    /// <summary>
    /// With 20000 ms left just after a gain of 3000, this gives 17000 until the label lands. The
    /// limit keeps it at 0 when the gains in flight exceed the time left.
    /// </summary>
    public long DisplayedRemainingMs => Math.Max(0, run.RemainingMs - _floats.PendingMs);

    protected override Label Caption { get; } = Fonts.Number(38, Palette.Foam).Says().Shrinks(32);

    protected override SceneObject[] Layout()
    {
        _comboLine.Add([_combo.In(Box.Fit()), _dots.In(Box.Of(168, 30))]);
        _floats.Target = Headline.At(290, 118, 500, 174);
        Caption.Margins = new Insets(26, 0, 26, 0);
        var best = _pill.In(new Box { FitsWidth = true, SizeDelta = new(0, 56) }).With(Caption);
        return [_floats.Target, new Row().At(290, 298, 500, 56, best), _comboLine, _floats.In(Box.Fill())];
    }

    protected override void Enable()
    {
        run.OnBonus += OnBonus;
        run.OnPenalty += OnPenalty;
        // Assigned rather than added, so enabling again does not double it, and Disable has only
        // the two events to undo.
        _floats.Landed = color => (_punchStart, _punchColor) = (Time.UnscaledNow, color);
    }

    protected override void Disable()
    {
        run.OnBonus -= OnBonus;
        run.OnPenalty -= OnPenalty;
    }

    protected override void Show(bool isStale)
    {
        ShowTimer(isStale);
        ShowCombo(isStale);
        ShowBest(isStale);
        TickWarning();
    }

    void OnBonus(int ring, TimeAttackBonus bonus)
    {
        // A gate or clock outranks an escape: a ring that is both shows in gold, larger and for
        // longer.
        var isSpecial = bonus.gateMs > 0 || bonus.clockMs > 0;
        _floats.Float(bonus.TotalMs, isSpecial ? s_gold : bonus.escaped ? s_escape : Palette.White, isSpecial);
    }

    /// <summary>
    /// The negative amount lowers the pending sum, so the timer still includes the lost seconds
    /// until the label lands.
    /// </summary>
    void OnPenalty(long penaltyMs) => _floats.Float(-penaltyMs, s_penalty, isSpecial: true);

    void ShowTimer(bool isStale)
    {
        var ms = DisplayedRemainingMs;
        // Compares tenths of a second: 12345 and 12399 ms both give 123 and leave the text alone.
        if (isStale || ms / 100 != _shownTenths) (_shownTenths, Headline.Text) = (ms / 100, TimeAttackFormat.Precise(ms));
        var isLow = ms <= run.Config.Timer.LowTimeWarningMs;
        // Falls evenly from 1 at the landing to 0 after 0.35 s. Until then it replaces the pulse
        // instead of adding to it; halfway, the size is 1 + 0.5 * 0.18 = 1.09.
        var punch = (float)Math.Max(0, 1 - (Time.UnscaledNow - _punchStart) / PunchSeconds);
        // The absolute value of the sine gives two beats a second.
        var pulse = isLow ? (float)Math.Abs(Math.Sin(Math.Tau * Time.UnscaledNow)) : 0;
        var size = 1 + (punch > 0 ? punch * PunchGrowth : pulse * PulseGrowth);
        // The label's colour covers the timer fully while the punch is above two thirds, then
        // fades back to the normal or low-time colour.
        Headline.Color = Color.Mix(isLow ? s_penalty : Palette.VioletHi, _punchColor, MathF.Min(1, 1.5f * punch));
        if (Headline.Object.Scale.X != size) Headline.Object.Scale = new Vector3(size, size, 1);
    }

    void ShowCombo(bool isStale)
    {
        var timer = run.Timer;
        _comboLine.ActiveSelf = timer.Combo > 0;
        // Rounded up, so that the last dot stays lit until the window is over: half a window gives
        // 2.5 and lights 3 dots.
        _dots.Lit = (int)MathF.Ceiling(timer.ComboWindowLeft * ComboDots.Count);
        // A combo that grows without a new multiplier stops here, so the line does not pop in
        // again for it.
        if (!isStale && timer.ComboMultiplier == _shownMultiplier) return;
        _shownMultiplier = timer.ComboMultiplier;
        _combo.Text = TimeAttackText.Get("ta_hud_combo", TimeAttackFormat.Multiplier(_shownMultiplier));
        if (timer.Combo > 0) _comboLine.PopIn();
    }

    void ShowBest(bool isStale)
    {
        _pill.Enabled = Caption.Enabled && run.HasDayBest;
        if (!run.HasDayBest) return;
        if (!_isDayBestTold && run.ResultMs > run.Progress.DayBest)
        {
            _isDayBestTold = true;
            ShowToast("ta_new_day_best");
        }
        // Once the run passes the stored best, the caption counts up with the run. Dropping the
        // hundredths, 61234 to 612, limits this to one new text for each tenth.
        var best = Math.Max(run.Progress.DayBest, run.ResultMs) / 100;
        if (!isStale && best == _shownBest) return;
        _shownBest = best;
        Caption.Text = TimeAttackText.Get("ta_day_best", TimeAttackFormat.Precise(best * 100));
    }

    /// <summary>Plays a warning once in each of the last seconds, and a higher one in the very last.</summary>
    void TickWarning()
    {
        // Rounds up: 4001 to 5000 ms give 5, 1 to 1000 ms give 1. Time gained beyond the limit
        // sets this back to 0, so the ticks play again when time next runs low.
        var second = run.RemainingMs <= run.Config.Timer.TickWarningMs ? (run.RemainingMs + 999) / 1000 : 0;
        if (second == _lastTickSecond) return;
        _lastTickSecond = second;
        if (second == 0) return;
        Resolver.Find<IVibrationSystem>()?.PlayVibration(VibrationPresetType.Selection);
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Tick, pitchRaise: second == 1 ? 1 : 0);
    }

    /// <summary>Shows how much time is left to continue the combo.</summary>
    sealed class ComboDots : Drawable
    {
        internal const int Count = 5;

        internal int Lit;

        protected override void Draw(Painter painter)
        {
            var area = Object.Box!.Rect;
            var (radius, step) = (area.Height / 2, area.Width / Count);
            for (var i = 0; i < Count; i++)
            {
                // Subtracting half of the last index centres the row: five dots stand at -2 to 2
                // steps from the middle.
                var at = area.Centre + new Vector2((i - (Count - 1) / 2f) * step, 0);
                painter.Circle(at, radius, Palette.Abyss0);
                if (i < Lit) painter.Circle(at, radius - 3, Palette.Saffron);
                else painter.Ring(at, radius - 4, 2, Palette.Mist.Fade(0.5f));
            }
        }
    }
}
