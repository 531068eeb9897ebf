namespace Spindrift.Tools;

/// <summary>One launch of the game, as the robot plans it.</summary>
/// <param name="Seconds">Seconds of play. The robot stays longer while it may be in a dead end.</param>
public sealed record Visit(double Seconds)
{
    /// <summary>The time of the launch on the machine's clock; null for some time after the last visit.</summary>
    public DateTimeOffset? At { get; init; }

    /// <summary>Whether the program is killed without time to save.</summary>
    public bool EndsByKill { get; init; }

    /// <summary>Whether the machine has no internet.</summary>
    public bool IsCutOff { get; init; }

    /// <summary>Whether the disk is full during the second minute.</summary>
    public bool FillsDisk { get; init; }

    /// <summary>
    /// Three visits of ten minutes a day, with a holiday after the twelfth. Some end by a kill, some are without internet, at some
    /// the disk runs full, and at some the clock is hours or days wrong.
    /// </summary>
    /// <param name="longEvening">The day, from 0, whose last visit goes on for hours.</param>
    public static IEnumerable<Visit> OfDays(int days, DateTimeOffset first, Random random, int? longEvening = null)
    {
        const int Holiday = 12, DaysAway = 4;
        int[] hours = [9, 14, 20], errors = [-49, -24, -3, 3, 24];
        for (var day = 0; day < days; day++)
        {
            foreach (var hour in hours)
            {
                var isLong = day == longEvening && hour == hours[^1];
                var error = day > 0 && !isLong && random.Next(10) == 0 ? Mood.Any(random, errors) : 0;
                var at = new DateTimeOffset(first.Date, first.Offset).AddDays(day < Holiday ? day : day + DaysAway)
                    .AddHours(hour + error + random.NextDouble());
                yield return new Visit(isLong ? 6 * 3600 : 600)
                {
                    At = at, EndsByKill = random.Next(4) == 0, IsCutOff = !isLong && random.Next(8) == 0,
                    FillsDisk = random.Next(12) == 0,
                };
            }
        }
    }
}
