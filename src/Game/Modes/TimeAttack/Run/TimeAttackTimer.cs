namespace Spindrift.Modes;

/// <param name="escaped">Whether the ring was left through its gap, not broken.</param>
public readonly record struct TimeAttackRingPass(bool escaped, bool isGate, bool isClock);

/// <summary>The time won by passing one ring.</summary>
/// <param name="baseMs">Includes the combo's multiplier, rounded.</param>
public readonly record struct TimeAttackBonus(int baseMs, int gateMs, int clockMs, float multiplier, bool escaped)
{
    public int TotalMs => baseMs + gateMs + clockMs;
}

/// <summary>
/// Calculates the time of a run in milliseconds: rings add to a budget, deaths take from it, and the result is the run's duration. Time
/// advances only by <see cref="Tick"/>.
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

    /// <summary>How many rings have followed the first of a series quickly enough; -1 if there is no series.</summary>
    public int Combo { get; private set; } = None;

    // The parts of BonusMs. The combo's part includes the rounding.
    public long GapBonusMs { get; private set; }

    public long BreakBonusMs { get; private set; }

    public long GateBonusMs { get; private set; }

    public long ClockBonusMs { get; private set; }

    public long ComboBonusMs { get; private set; }

    public int Deaths { get; private set; }

    public long PeakRemainingMs { get; private set; } = config.StartMs;

    public long PeakAtMs { get; private set; }

    /// <summary>The result at the last extension; -1 before the first.</summary>
    public long ResultAtExtendMs { get; private set; } = None;

    public long BudgetMs => StartMs + BonusMs + ExtendMs - PenaltyMs;

    public long ElapsedMs => (long)_elapsedMs;

    public long RemainingMs => Math.Max(0, BudgetMs - ElapsedMs);

    public long ResultMs => Math.Min(ElapsedMs, BudgetMs);

    public bool IsTimeUp => RemainingMs < 1;

    public bool CanExtend => ExtendsUsed < config.ExtendPerRun && config.ExtendBonusMs > 0;

    public float ComboMultiplier => 1 + config.ComboStep * Math.Min(Math.Max(0, Combo), config.ComboMaxSteps);

    /// <summary>The time left to continue the combo, from 1 after passing a ring down to 0.</summary>
    public float ComboWindowLeft =>
        _lastPassMs < 0 || config.ComboWindowMs <= 0 ? 0 : MathF.Max(0, 1 - (ElapsedMs - _lastPassMs) / (float)config.ComboWindowMs);

    bool IsInComboWindow => _lastPassMs >= 0 && ElapsedMs - _lastPassMs <= config.ComboWindowMs;

    /// <summary>Rounds to the nearest 100, halves up.</summary>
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

    /// <summary>Applies the penalty for a death; returns it. It never exceeds the time left.</summary>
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
