using System.Diagnostics;
using Spindrift.Dormant;
using Spindrift.Engine;

namespace Spindrift.Bench;

/// <summary>
/// Something worth knowing about the game's speed, as one number. Measured in several rounds, of which the median counts.
/// What is compared is measured in turns within each round, so that a busy machine slows both down alike.
/// </summary>
abstract class Figure(string name, string unit, int rounds = 9)
{
    static readonly List<FaultWatch> s_watched = [];

    public string Name => name;

    public string Unit => unit;

    public double Measure()
    {
        // The compiler's rounds: it takes a while to come back to what runs often, whichever figures were measured before.
        var begun = Stopwatch.GetTimestamp();
        while (WarmsUp && Stopwatch.GetElapsedTime(begun).TotalSeconds < 2) Round();
        var values = new double[rounds];
        for (var i = 0; i < rounds; i++) values[i] = Round();
        FaultWatch[] watched = [.. s_watched];
        s_watched.Clear();
        foreach (var faults in watched) faults.Check();
        Array.Sort(values);
        return values[rounds / 2];
    }

    /// <summary>A game whose errors spoil the figure: code that throws is no measure of code that works.</summary>
    internal static Game NewGame(Devices? devices = null)
    {
        var game = new Game(devices, seed: 1);
        s_watched.Add(new FaultWatch());
        return game;
    }

    /// <summary>Not what has nothing to do with time.</summary>
    protected virtual bool WarmsUp => true;

    protected abstract double Round();

    /// <summary>Seconds that so many calls take.</summary>
    protected static double Time(int times, Action<int> act)
    {
        var begin = Stopwatch.GetTimestamp();
        for (var i = 0; i < times; i++) act(i);
        return Stopwatch.GetElapsedTime(begin).TotalSeconds;
    }
}
