namespace Spindrift.Modes;

/// <summary>A run as last saved, at most a few seconds ago. The keys of day and week are from the same time.</summary>
public sealed class InfiniteRunSnapshot
{
    public const string PrefsKey = "inf_run_snapshot";

    public string runId = "", dayKey = "", weekKey = "";
    public int rings, keys;
    public float coinTally;
    public int coinMultiplier = 1;
}
