namespace Spindrift.Modes;

/// <param name="escaped">Left through its gap, not broken.</param>
public readonly record struct TimeAttackRingPass(bool escaped, bool isGate, bool isClock);

/// <summary>What one ring has brought.</summary>
/// <param name="baseMs">With the combo's multiplier, and rounded.</param>
public readonly record struct TimeAttackBonus(int baseMs, int gateMs, int clockMs, float multiplier, bool escaped)
{
    public int TotalMs => baseMs + gateMs + clockMs;
}

/// <summary>
/// The arithmetic of a run against the clock, in milliseconds: rings add to a budget, deaths take from it, and the result is how long
/// it has lasted. It has no clock of its own.
/// </summary>
public sealed class TimeAttackTimer(TimeAttackTimerConfig config)
{
    const int None = -1;

    double _elapsedMs;
    long _lastPassMs = None;

    public int StartMs => config.StartMs;

    public long BonusMs { get; private set; }

    public long PenaltyMs { get; private set; }

    public long ExtendMs { get; private set; }

    public int ExtendsUsed { get; private set; }

    /// <summary>Rings that have followed the first of a series quickly enough; -1 without a series.</summary>
    public int Combo { get; private set; } = None;

    // What BonusMs is made of. The combo's part has the rounding too.
    public long GapBonusMs { get; private set; }

    public long BreakBonusMs { get; private set; }

    public long GateBonusMs { get; private set; }

    public long ClockBonusMs { get; private set; }

    public long ComboBonusMs { get; private set; }

    public int Deaths { get; private set; }

    public long PeakRemainingMs { get; private set; } = config.StartMs;

    public long PeakAtMs { get; private set; }

    /// <summary>-1 before the first extension.</summary>
    public long ResultAtExtendMs { get; private set; } = None;

    public long BudgetMs => StartMs + BonusMs + ExtendMs - PenaltyMs;

    public long ElapsedMs => (long)_elapsedMs;

    public long RemainingMs => Math.Max(0, BudgetMs - ElapsedMs);

    public long ResultMs => Math.Min(ElapsedMs, BudgetMs);

    public bool IsTimeUp => RemainingMs < 1;

    public bool CanExtend => ExtendsUsed < config.ExtendPerRun && config.ExtendBonusMs > 0;

    public float ComboMultiplier => 1 + config.ComboStep * Math.Min(Math.Max(0, Combo), config.ComboMaxSteps);

    /// <summary>From 1 at a pass down to 0.</summary>
    public float ComboWindowLeft =>
        _lastPassMs < 0 || config.ComboWindowMs <= 0 ? 0 : MathF.Max(0, 1 - (ElapsedMs - _lastPassMs) / (float)config.ComboWindowMs);

    bool IsInComboWindow => _lastPassMs >= 0 && ElapsedMs - _lastPassMs <= config.ComboWindowMs;

    /// <summary>To the nearest 100, halves up.</summary>
    public static int RoundToTenth(double ms) => (int)Math.Floor(ms / 100 + 0.5 + 1e-9) * 100;

    public void Tick(float deltaSeconds)
    {
        if (deltaSeconds <= 0 || IsTimeUp) return;
        _elapsedMs = Math.Min(_elapsedMs + deltaSeconds * 1000.0, BudgetMs);
        if (!IsInComboWindow) Combo = None;
    }

    public TimeAttackBonus PassRing(TimeAttackRingPass pass)
    {
        Combo = IsInComboWindow ? Combo + 1 : 0;
        _lastPassMs = ElapsedMs;
        var plain = pass.escaped ? config.GapBonusMs : config.BreakBonusMs;
        var bonus = new TimeAttackBonus(
            RoundToTenth((double)ComboMultiplier * plain), pass.isGate ? config.GateBonusMs : 0, pass.isClock ? config.ClockBonusMs : 0,
            ComboMultiplier, pass.escaped);
        if (pass.escaped) GapBonusMs += plain;
        else BreakBonusMs += plain;
        ComboBonusMs += bonus.baseMs - plain;
        GateBonusMs += bonus.gateMs;
        ClockBonusMs += bonus.clockMs;
        BonusMs += bonus.TotalMs;
        TrackPeak();
        return bonus;
    }

    /// <summary>Returns the penalty, which is never more than what was left.</summary>
    public long Die()
    {
        var penalty = Math.Min(config.DeathPenaltyMs, RemainingMs);
        PenaltyMs += penalty;
        Deaths++;
        ResetCombo();
        return penalty;
    }

    public bool Extend()
    {
        if (!CanExtend) return false;
        ResultAtExtendMs = ResultMs;
        ExtendsUsed++;
        ExtendMs += config.ExtendBonusMs;
        ResetCombo();
        TrackPeak();
        return true;
    }

    public void Restore(long elapsed, long bonus, long penalty, long extend, int extendsUsed) =>
        (_elapsedMs, BonusMs, PenaltyMs, ExtendMs, ExtendsUsed) =
        (Math.Max(0, elapsed), Math.Max(0, bonus), Math.Max(0, penalty), Math.Max(0, extend), Math.Max(0, extendsUsed));

    void ResetCombo() => (Combo, _lastPassMs) = (None, None);

    void TrackPeak()
    {
        if (RemainingMs > PeakRemainingMs) (PeakRemainingMs, PeakAtMs) = (RemainingMs, ElapsedMs);
    }
}
