using System.Diagnostics;

namespace Spindrift.Bench;

/// <summary>
/// Something worth knowing about the game's speed, as one number. Measured in several rounds, of which the median counts.
/// What is compared is measured in turns within each round, so that a busy machine slows both down alike.
/// </summary>
abstract class Figure(string name, string unit, int rounds = 9)
{
    public string Name => name;

    public string Unit => unit;

    public double Measure()
    {
        Round();                                // the compiler's round
        var values = new double[rounds];
        for (var i = 0; i < rounds; i++) values[i] = Round();
        Array.Sort(values);
        return values[rounds / 2];
    }

    protected abstract double Round();

    /// <summary>Seconds that so many calls take.</summary>
    protected static double Time(int times, Action<int> act)
    {
        var begin = Stopwatch.GetTimestamp();
        for (var i = 0; i < times; i++) act(i);
        return Stopwatch.GetElapsedTime(begin).TotalSeconds;
    }
}
