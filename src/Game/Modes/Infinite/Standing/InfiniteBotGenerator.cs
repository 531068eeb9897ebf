namespace Spindrift.Modes;

public sealed class InfiniteBotGenerator(InfiniteBotsConfig config) : DailyBots(config.Count)
{
    public static int Seed(int dayNumber, int botIndex) => (dayNumber * 73856093) ^ ((botIndex + 1) * 19349663);

    protected override BotResult[] Play(int botIndex, DateTime dayStartUtc)
    {
        var random = new SeededRandom(Seed(DayNumber(dayStartUtc), botIndex));
        if (random.NextDouble() < config.SkipDayChance) return [];
        var runs = new BotResult[PickAttempts(random, config.AttemptWeights)];
        foreach (ref var run in runs.AsSpan())
        {
            var at = NextMoment(random, dayStartUtc);
            var rings = (int)Math.Round((1 + config.DepthSpread * NextGaussian(random)) * config.DepthMean)
                + NextExtra(random, config.BoostChance, config.BoostMin, config.BoostMax)
                + NextExtra(random, config.ReviveChance, config.ReviveMin, config.ReviveMax);
            run = new BotResult(Math.Max(1, rings), at);
        }
        return runs;
    }
}
