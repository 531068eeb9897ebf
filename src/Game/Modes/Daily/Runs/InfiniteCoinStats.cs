namespace Spindrift.Modes;

/// <summary>The coins gathered in a run, and what was paid for them.</summary>
/// <param name="multiplier">The multiplier bought by the player.</param>
public readonly record struct InfiniteCoinStats(float tally, InfiniteCoinPayout payout, int dayCountedBefore, int multiplier)
{
    /// <summary>Calculates what the coins would pay now, under today's cap.</summary>
    public static InfiniteCoinStats Of(float tally, int multiplier, InfiniteCoinPayoutConfig rule, DailyRunProgress progress)
    {
        progress.CheckPeriodReset(InfiniteClock.UtcNow);
        multiplier = Math.Max(1, multiplier);
        return new(tally, rule.Payout(tally, progress.DayCoins, multiplier), progress.DayCoins, multiplier);
    }

    public ModeReport AddTo(ModeReport report) => report
        .With("coins_tally", (int)tally).With("coins_paid", payout.paid).With("capped_run", payout.cappedRun)
        .With("capped_day", payout.cappedDay).With("day_coins_paid", dayCountedBefore + payout.counted).With("coin_mult", multiplier);

    internal void Pay()
    {
        if (payout.paid > 0) Resolver.Need<IGlobalVariables>().AddCurrency(Currency.Coins, payout.paid, save: true);
    }
}
