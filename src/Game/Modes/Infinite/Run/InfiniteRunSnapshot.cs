namespace Spindrift.Modes;

/// <summary>A run as it stood a few seconds ago. The keys of day and week are those of that moment.</summary>
public sealed class InfiniteRunSnapshot
{
    public const string PrefsKey = "inf_run_snapshot";

    public string runId = "", dayKey = "", weekKey = "";
    public int rings, keys;
    public float coinTally;
    public int coinMultiplier = 1;
}
