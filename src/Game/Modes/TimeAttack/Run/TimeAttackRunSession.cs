/*
 * Ties the shared daily run to a countdown and turns what happens to the ball into time won or
 * lost. NextRing notes the kind of each ring handed out, OnRingEscaped may mark that note, and
 * Pass gives it to the timer when the ring is passed. When time is up, OnTimeUp declines or shows
 * the ad offer, which calls ApplyExtension. Deaths, the end of time and extensions each save a
 * snapshot, and RecordRun finally judges the result and stores it.
 */
namespace Spindrift.Modes;

/// <summary>A Time Attack run, whose result is its duration. A lost ball returns by itself, but costs time.</summary>
public sealed class TimeAttackRunSession(TimeAttackManager manager, IEnumerable<RingModel> rings, bool isCharged)
    : DailyRunSession(manager, rings, isCharged), ITimeAttackRunSession
{
    /// <summary>What passing each ring handed out so far will give.</summary>
    readonly List<TimeAttackRingPass> _passes = [];
    readonly Dictionary<string, int> _deathsByCause = [];
    /// <summary>
    /// Fixed when the session is created, so a run that lasts past midnight still hands over the
    /// day on which it began.
    /// </summary>
    readonly string _keysDayKey = manager.Progress.DayKey;

    /// <summary>Raised with the ring's index.</summary>
    public event Action<int, TimeAttackBonus>? OnBonus;

    public event Action<long>? OnPenalty;

    public override TimeAttackConfig Config { get; } = manager.Config;

    public TimeAttackTimer Timer { get; } = new(manager.Config.Timer);

    public TimeAttackAnalytics Analytics => manager.Analytics;

    public long ResultMs => Timer.ResultMs;

    public override string HudTitle => TimeAttackText.Get("ta_title");

    /// <summary>
    /// Capped before the cast, which would otherwise overflow after about 24.8 days.
    /// </summary>
    public override int Result => (int)Math.Min(int.MaxValue, ResultMs);

    /// <summary>The record of the run, available once it has ended.</summary>
    public TimeAttackRunRecord Record => new(Result, PreviousDayBest, PreviousWeekBest, IsFirstRunOfDay);

    public long RemainingMs => Timer.RemainingMs;

    public bool IsTimeUp => Timer.IsTimeUp;

    /// <summary>
    /// A negative mark means that there was no extension. With one at 90000 ms and a result of
    /// 112000, the gain is 22000.
    /// </summary>
    public long ExtensionGainMs => Timer.ResultAtExtendMs < 0 ? 0 : Math.Max(0, ResultMs - Timer.ResultAtExtendMs);

    /// <summary>Never: the timer is pressure enough.</summary>
    public override float StagnationSeconds => float.PositiveInfinity;

    public override float StagnationShrinkMultiplier => 1;

    protected override string SnapshotKey => TimeAttackRunSnapshot.PrefsKey;

    public int DeathsBy(string cause) => _deathsByCause.GetValueOrDefault(cause);

    public override RingModel? NextRing()
    {
        var ring = base.NextRing();
        // Adds exactly one note for each ring handed out, so that a ring's index finds its note.
        if (ring != null) _passes.Add(new TimeAttackRingPass(escaped: false, ring.isGate, ring.isClock));
        return ring;
    }

    public void TickTimer(float seconds)
    {
        if (IsPlayed) Timer.Tick(seconds);
    }

    public void OnRingEscaped(int ring)
    {
        // Ignores rings already passed, whose index is below the score, and rings not yet handed
        // out. The note is a value, so the changed copy has to be written back.
        if (ring >= Score && ring < _passes.Count) _passes[ring] = _passes[ring] with { escaped = true };
    }

    public void OnDeath(string cause)
    {
        if (!IsPlayed) return;
        _deathsByCause[cause] = DeathsBy(cause) + 1;
        // The timer takes the penalty before listeners hear of it and before the snapshot is
        // saved, so both see the reduced time.
        Events.Tell(OnPenalty, Timer.Die());
        SaveSnapshot();
    }

    /// <summary>
    /// Saves first, as the offer may stay open for long. The answer is yes only if an extension was
    /// granted and time is really left by then.
    /// </summary>
    public void OnTimeUp(bool diedOnTimeUp, Action<bool> decided)
    {
        SaveSnapshot();
        if (IsFinished || !Timer.CanExtend) decided(false);
        else TimeAttackExtendPopup.Show(this, isExtended => decided(isExtended && !IsTimeUp));
    }

    public bool ApplyExtension()
    {
        // A finished run must not reach Extend, which would change its timer. Success is saved at
        // once, so that the snapshot counts the extension as used.
        if (IsFinished || !Timer.Extend()) return false;
        SaveSnapshot();
        return true;
    }

    public void ShowRunResult() => manager.ShowRunResult();

    public override string GetReviveDescription() => "";

    public override InfiniteExitTexts GetExitTexts() => new(
        TimeAttackText.Get("ta_exit_title"),
        HasDayBest && Progress.DayBest >= ResultMs
            ? TimeAttackText.Get("ta_exit_keep_best", TimeAttackFormat.Precise(ResultMs), TimeAttackFormat.Precise(Progress.DayBest))
            : TimeAttackText.Get("ta_exit_result", TimeAttackFormat.Precise(ResultMs)),
        TimeAttackText.Get("ta_exit_confirm"), TimeAttackText.Get("ta_exit_cancel"));

    internal override DailyRunHud CreateHud() => new TimeAttackHud(this);

    protected override int Pass(int ring)
    {
        // A ring without a note counts as a plain one: not escaped, no gate, no clock.
        var pass = ring < _passes.Count ? _passes[ring] : default;
        if (IsPlayed) Events.Tell(OnBonus, ring, Timer.PassRing(pass));
        // Keys for a gate do not depend on IsPlayed, unlike the time bonus.
        return pass.isGate ? Config.GateKeys : 0;
    }

    protected override object Snapshot()
    {
        // Must come first, so that the day and week keys below are current; keysDayKey
        // deliberately stays at the first day.
        Mode.RefreshPeriod();
        return new TimeAttackRunSnapshot
        {
            runId = RunId, dayKey = Progress.DayKey, weekKey = Progress.WeekKey, keysDayKey = _keysDayKey, rings = Score,
            keys = KeysCollected, coinTally = CoinTally, coinMultiplier = CoinIncome.Multiplier,
            elapsedMs = Timer.ElapsedMs, remainingMs = RemainingMs, bonusMs = Timer.BonusMs, penaltyMs = Timer.PenaltyMs,
            extendMs = Timer.ExtendMs, extendsUsed = Timer.ExtendsUsed, combo = Timer.Combo, deaths = Timer.Deaths,
        };
    }

    protected override void RecordRun(int countedCoins)
    {
        // Judged before recording, because the progress takes the verdict along with the result.
        IsPlausible = manager.Judge(Result, Score, Config);
        manager.Progress.RecordRun(TimeAttackClock.UtcNow, Result, KeysCollected, countedCoins, IsPlausible, _keysDayKey);
    }

    protected override void ReportStart() => Analytics.RunStarted(AttemptNumber, InfiniteClock.DayKey());

    protected override void ReportEnd(InfiniteRunStats stats, InfiniteCoinStats coins) => Analytics.RunFinished(this, stats, coins);
}
