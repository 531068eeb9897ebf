namespace Spindrift.Modes;

/// <summary>A run as it stood a few seconds ago. The keys of day and week are those of that moment.</summary>
public sealed class TimeAttackRunSnapshot
{
    public const string PrefsKey = "ta_run_snapshot";

    public string runId = "", dayKey = "", weekKey = "";

    /// <summary>The day against whose limit its keys count.</summary>
    public string keysDayKey = "";
    public int rings, keys;
    public float coinTally;
    public int coinMultiplier = 1;
    public long elapsedMs, remainingMs, bonusMs, penaltyMs, extendMs;
    public int extendsUsed, combo, deaths;

    public int ResultMs => (int)Math.Clamp(elapsedMs, 0, int.MaxValue);
}
