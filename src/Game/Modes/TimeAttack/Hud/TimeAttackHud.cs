using System.Numerics;

namespace Spindrift.Modes;

/// <summary>
/// Shows the time left, the combo and the state of the run. Time won or lost flies from the ball to the timer, which includes it only on
/// arrival.
/// </summary>
public sealed class TimeAttackHud(TimeAttackRunSession run) : DailyRunHud(run)
{
    const float PunchSeconds = 0.35f, PunchGrowth = 0.18f, PulseGrowth = 0.12f;

    static readonly Color s_escape = Color.Hex("#4CE05A"), s_gold = Color.Hex("#FFD926"), s_penalty = Color.Hex("#FF4A4A");

    readonly Label _combo = Fonts.Display(50, Palette.SaffronHi).Lifted().Says(),
        _tally = Fonts.BodyLight(36).Lifted().Says().Shrinks(24);

    readonly SceneObject _comboLine = new("Combo", Box.At(280, 296, 520, 60), active: false) { new Row { Spacing = 16 } };
    readonly ComboDots _dots = new();
    readonly TimeFloats _floats = new();
    long _shownTenths, _shownResult, _lastTickSecond;
    int _shownScore, _shownCoins;
    float _shownMultiplier, _shownTally;
    double _punchStart = double.NegativeInfinity;
    Color _punchColor;
    bool _isDayBestTold;

    public override Label Headline { get; } = Fonts.Number(170, Palette.VioletHi).Lifted().Says();

    public long DisplayedRemainingMs => Math.Max(0, run.RemainingMs - _floats.PendingMs);

    protected override Label Caption { get; } = Fonts.BodyLight(36, Palette.Lamp).Lifted().Says().Shrinks(24);

    protected override SceneObject[] Layout()
    {
        _comboLine.Add([_combo.In(Box.Fit()), _dots.In(Box.Of(168, 30))]);
        _floats.Target = Headline.At(290, 118, 500, 174);
        return
        [
            new Shade().At(360, 368, 360, 86), _floats.Target, _comboLine, Caption.At(310, 364, 460, 46), _tally.At(290, 412, 500, 46),
            _floats.In(Box.Fill()),
        ];
    }

    protected override void Enable()
    {
        run.OnBonus += OnBonus;
        run.OnPenalty += OnPenalty;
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
        ShowResult(isStale);
        ShowTally(isStale);
        TickWarning();
    }

    void OnBonus(int ring, TimeAttackBonus bonus)
    {
        var isSpecial = bonus.gateMs > 0 || bonus.clockMs > 0;
        _floats.Float(bonus.TotalMs, isSpecial ? s_gold : bonus.escaped ? s_escape : Palette.White, isSpecial);
    }

    void OnPenalty(long penaltyMs) => _floats.Float(-penaltyMs, s_penalty, isSpecial: true);

    void ShowTimer(bool isStale)
    {
        var ms = DisplayedRemainingMs;
        if (isStale || ms / 100 != _shownTenths) (_shownTenths, Headline.Text) = (ms / 100, TimeAttackFormat.Precise(ms));
        var isLow = ms <= run.Config.Timer.LowTimeWarningMs;
        var punch = (float)Math.Max(0, 1 - (Time.UnscaledNow - _punchStart) / PunchSeconds);
        var pulse = isLow ? (float)Math.Abs(Math.Sin(Math.Tau * Time.UnscaledNow)) : 0;
        var size = 1 + (punch > 0 ? punch * PunchGrowth : pulse * PulseGrowth);
        Headline.Color = Color.Mix(isLow ? s_penalty : Palette.VioletHi, _punchColor, MathF.Min(1, 1.5f * punch));
        if (Headline.Object.Scale.X != size) Headline.Object.Scale = new Vector3(size, size, 1);
    }

    void ShowCombo(bool isStale)
    {
        var timer = run.Timer;
        _comboLine.ActiveSelf = timer.Combo > 0;
        _dots.Lit = (int)MathF.Ceiling(timer.ComboWindowLeft * ComboDots.Count);
        if (!isStale && timer.ComboMultiplier == _shownMultiplier) return;
        _shownMultiplier = timer.ComboMultiplier;
        _combo.Text = TimeAttackText.Get("ta_hud_combo", TimeAttackFormat.Multiplier(_shownMultiplier));
        if (timer.Combo > 0) _comboLine.PopIn();
    }

    void ShowResult(bool isStale)
    {
        if (!_isDayBestTold && run.HasDayBest && run.ResultMs > run.Progress.DayBest)
        {
            _isDayBestTold = true;
            ShowToast("ta_new_day_best");
        }
        if (!isStale && run.ResultMs / 100 == _shownResult) return;
        _shownResult = run.ResultMs / 100;
        var result = TimeAttackFormat.Precise(run.ResultMs);
        Caption.Text = run.HasDayBest
            ? TimeAttackText.Get("ta_hud_run_best", result, TimeAttackFormat.Precise(run.Progress.DayBest))
            : TimeAttackText.Get("ta_hud_run", result);
    }

    void ShowTally(bool isStale)
    {
        if (!isStale && run.Score == _shownScore && run.CoinTally == _shownTally) return;
        _shownTally = run.CoinTally;
        var coins = run.PreviewCoins(CoinIncome.Multiplier);
        if (!isStale && run.Score == _shownScore && coins == _shownCoins) return;
        (_shownScore, _shownCoins) = (run.Score, coins);
        _tally.Text = $"{TimeAttackText.Get("ta_hud_rings", run.Score)} · {TimeAttackText.Get("ta_hud_coins", coins)}";
    }

    /// <summary>Plays a warning once in each of the last seconds, and a higher one in the very last.</summary>
    void TickWarning()
    {
        var second = run.RemainingMs <= run.Config.Timer.TickWarningMs ? (run.RemainingMs + 999) / 1000 : 0;
        if (second == _lastTickSecond) return;
        _lastTickSecond = second;
        if (second == 0) return;
        Resolver.Find<IVibrationSystem>()?.PlayVibration(VibrationPresetType.Selection);
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Tick, pitchRaise: second == 1 ? 1 : 0);
    }

    /// <summary>Darkens the rings behind the small texts.</summary>
    sealed class Shade : Drawable
    {
        protected override void Draw(Painter painter) => painter.Shadow(Object.Box!.Rect, 40, 40, Palette.Abyss1.Fade(0.8f));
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
                var at = area.Centre + new Vector2((i - (Count - 1) / 2f) * step, 0);
                painter.Circle(at, radius, Palette.Abyss0);
                if (i < Lit) painter.Circle(at, radius - 3, Palette.Saffron);
                else painter.Ring(at, radius - 4, 2, Palette.Mist.Fade(0.5f));
            }
        }
    }
}
