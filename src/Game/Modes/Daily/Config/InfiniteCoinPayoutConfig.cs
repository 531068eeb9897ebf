namespace Spindrift.Modes;

/// <summary>The coins of a run. <paramref name="counted"/> counts against the day's cap, not <paramref name="paid"/>.</summary>
public readonly record struct InfiniteCoinPayout(int paid, int counted, bool cappedRun, bool cappedDay);

/// <summary>Converts the tally of an endless run to coins. A cap of 0 means no limit.</summary>
public sealed class InfiniteCoinPayoutConfig(GameParametersCollection block, int runCap, int dayCap)
{
    /// <summary>Coins per unit of the tally.</summary>
    public float K { get; } = Math.Max(0, block.GetFloat("k", 0.4f));
    public int RunCap { get; } = Math.Max(0, block.GetInt("runCap", runCap));
    public int DayCap { get; } = Math.Max(0, block.GetInt("dayCap", dayCap));
    public int RoundTo { get; } = Math.Max(1, block.GetInt("roundTo", 5));

    /// <summary>Whether coins doubled by an ad count in the tally.</summary>
    public bool ApplyRewardedX2 { get; } = block.GetBool("applyRewardedX2", false);

    /// <summary>Whether the multiplier bought in the store also raises the caps.</summary>
    public bool PaidMultiplierAfterCap { get; } = block.GetBool("paidMultiplierAfterCap", true);

    public InfiniteCoinPayout Payout(float tally, int countedToday, int paidMultiplier)
    {
        var raw = RoundUp(Math.Max(0, tally) * K * (PaidMultiplierAfterCap ? 1 : Math.Max(1, paidMultiplier)));
        var runLimit = RunCap > 0 ? RunCap : int.MaxValue;
        var dayRest = DayCap > 0 ? Math.Max(0, DayCap - Math.Max(0, countedToday)) : int.MaxValue;
        var counted = Math.Min(raw, Math.Min(runLimit, dayRest));
        return new InfiniteCoinPayout(Paid(counted, paidMultiplier), counted, raw > runLimit, dayRest < runLimit && raw > dayRest);
    }

    public int RunCapPaid(int paidMultiplier) => Paid(RunCap, paidMultiplier);

    int Paid(int counted, int multiplier) =>
        PaidMultiplierAfterCap ? (int)Math.Min(int.MaxValue, (long)counted * Math.Max(1, multiplier)) : counted;

    // The margin keeps rounding errors from raising an exact multiple.
    int RoundUp(float value) => value > 0 ? (int)Math.Min(int.MaxValue, Math.Ceiling(value / RoundTo - 0.0001) * RoundTo) : 0;
}
