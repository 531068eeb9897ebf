namespace Spindrift.Modes;

/// <summary>A score and the time when it was reached; a score of 0 means none.</summary>
public readonly record struct BotResult(int Score, DateTime AtUtc);

/// <summary>
/// The bots of a mode's tables. A bot's results depend only on the day and its number, so nothing is stored, and its best only grows during
/// the day.
/// </summary>
public abstract class DailyBots(int count)
{
    public const int SecondsPerDay = 86_400;

    /// <summary>Days kept in memory: this week and the one being settled.</summary>
    const int DaysKept = 14;

    readonly Dictionary<DateTime, BotResult[][]> _days = [];

    public int Count { get; } = Math.Max(0, count);

    public static int DayNumber(DateTime dayStartUtc) => (int)Math.Floor((dayStartUtc - DateTime.UnixEpoch).TotalDays);

    /// <summary>Draws a number of attempts, from 1, by weight. If all weights are 0, the highest.</summary>
    public static int PickAttempts(SeededRandom random, IReadOnlyList<float> weights)
    {
        var total = 0.0;
        for (var i = 0; i < weights.Count; i++) total += Math.Max(0, weights[i]);
        var left = random.NextDouble() * total;
        for (var i = 0; i < weights.Count; i++)
            if ((left -= Math.Max(0, weights[i])) < 0) return i + 1;
        return Math.Max(1, weights.Count);
    }

    public static double NextGaussian(SeededRandom random) =>
        Math.Sqrt(-2 * Math.Log(1 - random.NextDouble())) * Math.Cos(Math.Tau * random.NextDouble());

    /// <summary>Draws a whole number, both ends included.</summary>
    public static int NextInt(SeededRandom random, int min, int max) => min < max ? random.Next(min, max + 1) : min;

    public BotResult GetDayBest(int botIndex, DateTime dayStartUtc, DateTime nowUtc) => Bests(dayStartUtc, 1, nowUtc)[botIndex];

    public BotResult GetWeekBest(int botIndex, DateTime nowUtc) => Bests(InfiniteClock.WeekStartUtc(nowUtc), 7, nowUtc)[botIndex];

    /// <summary>Each bot's best over some days, up to the given time. On a tie the earlier result counts.</summary>
    public BotResult[] Bests(DateTime firstDayUtc, int days, DateTime nowUtc)
    {
        var bests = new BotResult[Count];
        for (var day = 0; day < days && firstDayUtc.AddDays(day) <= nowUtc; day++)
        {
            var played = DayOf(firstDayUtc.AddDays(day));
            for (var bot = 0; bot < bests.Length; bot++)
                foreach (var result in played[bot])
                    if (result.Score > bests[bot].Score && result.AtUtc <= nowUtc) bests[bot] = result;
        }
        return bests;
    }

    protected static DateTime NextMoment(SeededRandom random, DateTime dayStartUtc) =>
        dayStartUtc.AddSeconds(random.NextDouble() * SecondsPerDay);

    /// <summary>Draws the extra score from a boost or revive, which only some runs have.</summary>
    protected static int NextExtra(SeededRandom random, float chance, int min, int max) =>
        random.NextDouble() < chance ? NextInt(random, min, max) : 0;

    protected static uint Scramble(uint number)
    {
        number = (number ^ (number >> 15)) * 0x27D4EB2F;
        return number ^ (number >> 13);
    }

    /// <summary>Each bot's position, from 0, in a random order. The first are the strong ones of their day or week.</summary>
    protected int[] DrawLots(Func<int, uint> lot)
    {
        var (lots, positions) = (new long[Count], new int[Count]);
        for (var bot = 0; bot < Count; bot++) lots[bot] = (long)lot(bot) << 31 | (uint)bot;
        Array.Sort(lots);
        for (var position = 0; position < Count; position++) positions[lots[position] & int.MaxValue] = position;
        return positions;
    }

    /// <summary>All results of a bot on a whole day.</summary>
    protected abstract BotResult[] Play(int botIndex, DateTime dayStartUtc);

    BotResult[][] DayOf(DateTime dayStartUtc)
    {
        if (_days.TryGetValue(dayStartUtc, out var played)) return played;
        if (_days.Count == DaysKept) _days.Clear();
        played = new BotResult[Count][];
        for (var bot = 0; bot < Count; bot++) played[bot] = Play(bot, dayStartUtc);
        return _days[dayStartUtc] = played;
    }
}
