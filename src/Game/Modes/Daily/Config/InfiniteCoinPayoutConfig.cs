namespace Spindrift.Modes;

/// <summary>What a run pays. Against the day's cap stands <paramref name="counted"/>, never <paramref name="paid"/>.</summary>
public readonly record struct InfiniteCoinPayout(int paid, int counted, bool cappedRun, bool cappedDay);

/// <summary>How the tally of an endless run becomes coins. A cap of 0 is none.</summary>
public sealed class InfiniteCoinPayoutConfig(GameParametersCollection block, int runCap, int dayCap)
{
    /// <summary>Coins for one of the tally.</summary>
    public float K { get; } = Math.Max(0, block.GetFloat("k", 0.4f));
    public int RunCap { get; } = Math.Max(0, block.GetInt("runCap", runCap));
    public int DayCap { get; } = Math.Max(0, block.GetInt("dayCap", dayCap));
    public int RoundTo { get; } = Math.Max(1, block.GetInt("roundTo", 5));

    /// <summary>Whether the doubled coins of an ad count in the tally.</summary>
    public bool ApplyRewardedX2 { get; } = block.GetBool("applyRewardedX2", false);

    /// <summary>Whether the multiplier that was bought in the store lifts the caps too.</summary>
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

    // The margin keeps an exact multiple from becoming the next.
    int RoundUp(float value) => value > 0 ? (int)Math.Min(int.MaxValue, Math.Ceiling(value / RoundTo - 0.0001) * RoundTo) : 0;
}
