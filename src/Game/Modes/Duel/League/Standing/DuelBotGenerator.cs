/*
 * Computes the bots' duels from seeds instead of storing them, so the same settings, bot and date
 * give the same ratings again. Play looks up the bot's group for the week, decides whether it
 * plays that day, draws its duels and returns the rating after each one. GetDay and GetWeek reach
 * the results through the base class. GroupOf caches one week's lots.
 */
namespace Spindrift.Modes;

/// <summary>
/// Generates the bots' ratings. A bot starts each day of a week with the same rating, which counts only after its first duel.
/// </summary>
public sealed class DuelBotGenerator(DuelBotsConfig config) : DailyBots(config.Count)
{
    public enum Group
    {
        Regular = 0,
        Active = 1,
        Champion = 2,
    }

    public const int RatingStep = 10;

    /// <summary>
    /// On the first day of a week, Seed and BaseRating get the same number from Mix; the different
    /// salts keep their random sequences apart.
    /// </summary>
    const int DaySalt = 0xD0E1, WeekSalt = 0x8E0C;

    /// <summary>
    /// No real week has this number, so the first call of GroupOf draws the lots.
    /// </summary>
    int _lotsWeek = int.MinValue;
    int[] _lots = [];

    public static int Seed(int dayNumber, int botIndex) => Mix(dayNumber, botIndex) ^ DaySalt;

    public static uint Hash(int weekNumber, int botIndex) =>
        Scramble(((uint)weekNumber * 0x9E3779B1) ^ ((uint)(botIndex + 1) * 0x85EBCA77) ^ DaySalt);

    public static int PickFights(SeededRandom random, IReadOnlyList<float> weights) => PickAttempts(random, weights);

    public static int BaseRating(int botIndex, DateTime weekStartUtc, DuelBotGroupConfig group)
    {
        var random = new SeededRandom(Mix(DayNumber(weekStartUtc), botIndex) ^ WeekSalt);
        return Math.Max(1, (int)Math.Round(NextGaussian(random) * group.RatingSpread + group.Rating));
    }

    public BotResult GetDay(int botIndex, DateTime dayStartUtc, DateTime nowUtc) => GetDayBest(botIndex, dayStartUtc, nowUtc);

    public BotResult GetWeek(int botIndex, DateTime nowUtc) => GetWeekBest(botIndex, nowUtc);

    public Group GroupOf(int botIndex, DateTime weekStartUtc)
    {
        var week = DayNumber(weekStartUtc);
        if (week != _lotsWeek) (_lotsWeek, _lots) = (week, DrawLots(bot => Hash(week, bot)));
        // With 5 champions and 15 active bots, lot 3 is a champion, lot 12 gives 7 and is active,
        // and lot 20 gives 15 and is regular.
        var behindChampions = _lots[botIndex] - config.ChampionsCount;
        return behindChampions < 0 ? Group.Champion : behindChampions < config.ActiveCount ? Group.Active : Group.Regular;
    }

    public DuelBotGroupConfig GroupConfig(Group group) =>
        group switch { Group.Champion => config.Champions, Group.Active => config.Active, _ => config.Regular };

    protected override BotResult[] Play(int botIndex, DateTime dayStartUtc)
    {
        var weekStart = InfiniteClock.WeekStartUtc(dayStartUtc);
        var group = GroupConfig(GroupOf(botIndex, weekStart));
        // One sequence serves all draws of the day, so adding, removing or reordering a draw
        // changes the bots' results.
        var random = new SeededRandom(Seed(DayNumber(dayStartUtc), botIndex));
        if (random.NextDouble() < group.SkipDayChance) return [];

        var fights = new BotResult[PickFights(random, group.FightWeights)];
        var winChance = Math.Clamp(NextGaussian(random) * group.WinRateSpread + group.WinRate, 0.05, 0.95);
        // First calculate the change by each duel, then the rating after it, in the order of the day.
        foreach (ref var fight in fights.AsSpan())
        {
            var at = NextMoment(random, dayStartUtc);
            fight = new BotResult(random.NextDouble() < winChance ? RatingStep : -RatingStep, at);
        }
        // Moments are drawn in no order, so sorting has to come before the changes are added up.
        Array.Sort(fights, static (a, b) => a.AtUtc.CompareTo(b.AtUtc));
        var rating = BaseRating(botIndex, weekStart, group);
        // Score holds the change until this loop replaces it with the running total: from 1000, a
        // win, a loss and a win give 1010, 1000 and 1010.
        foreach (ref var fight in fights.AsSpan()) fight = fight with { Score = rating += fight.Score };
        return fights;
    }

    static int Mix(int dayNumber, int botIndex) => (dayNumber * 73856093) ^ (int)((uint)(botIndex + 1) * 0x9E3779B1);
}
