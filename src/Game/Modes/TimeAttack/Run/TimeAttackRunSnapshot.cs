namespace Spindrift.Modes;

/// <summary>A run as last saved, at most a few seconds ago. The keys of day and week are from the same time.</summary>
public sealed class TimeAttackRunSnapshot
{
    public const string PrefsKey = "ta_run_snapshot";

    public string runId = "", dayKey = "", weekKey = "";

    /// <summary>Key of the day against whose limit the run's keys count.</summary>
    public string keysDayKey = "";
    public int rings, keys;
    public float coinTally;
    public int coinMultiplier = 1;
    public long elapsedMs, remainingMs, bonusMs, penaltyMs, extendMs;
    public int extendsUsed, combo, deaths;

    public int ResultMs => (int)Math.Clamp(elapsedMs, 0, int.MaxValue);
}
