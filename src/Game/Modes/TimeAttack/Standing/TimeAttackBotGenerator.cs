/*
 * Creates the bots' runs for a day from the config, the day number and the bot's index, so that
 * they can be generated again instead of stored. Play picks the bot's group through IsChampion,
 * then draws the skipped day, the number of attempts and each run from one seeded sequence.
 * Changing the order of these draws changes the results.
 */
namespace Spindrift.Modes;

public sealed class TimeAttackBotGenerator(TimeAttackBotsConfig config) : DailyBots(config.Count)
{
    const int StepMs = 100, ShortestMs = 1000;

    int _lotsDay = int.MinValue;
    int[] _lots = [];

    public static int Seed(int dayNumber, int botIndex) => (int)((uint)(botIndex + 1) * 0x9E3779B1) ^ (dayNumber * 83492791) ^ 0x7A11;

    public static uint Hash(int dayNumber, int botIndex) => Scramble(((uint)dayNumber * 0x85EBCA77) ^ ((uint)(botIndex + 1) * 0xC2B2AE3D));

    public bool IsChampion(int botIndex, DateTime dayStartUtc)
    {
        var day = DayNumber(dayStartUtc);
        // Lots are drawn once and kept until another day is asked for.
        if (day != _lotsDay) (_lotsDay, _lots) = (day, DrawLots(bot => Hash(day, bot)));
        // With a count of 3, the bots holding lots 0, 1 and 2 are champions.
        return _lots[botIndex] < config.ChampionsCount;
    }

    protected override BotResult[] Play(int botIndex, DateTime dayStartUtc)
    {
        var group = IsChampion(botIndex, dayStartUtc) ? config.Champions : config.Regular;
        var random = new SeededRandom(Seed(DayNumber(dayStartUtc), botIndex));
        if (random.NextDouble() < group.SkipDayChance) return [];
        var runs = new BotResult[PickAttempts(random, group.AttemptWeights)];
        foreach (ref var run in runs.AsSpan())
        {
            var at = NextMoment(random, dayStartUtc);
            var ms = (NextGaussian(random) * group.Spread + 1) * group.MedianMs
                + NextExtra(random, group.BoostChance, group.BoostMinMs, group.BoostMaxMs)
                + NextExtra(random, group.ExtendChance, group.ExtendMinMs, group.ExtendMaxMs);
            // Rounds to whole steps, so 83,260 ms becomes 83,300, and a very low draw is raised to
            // 1,000.
            run = new BotResult(Math.Max(ShortestMs, (int)Math.Round(ms / StepMs) * StepMs), at);
        }
        return runs;
    }
}
