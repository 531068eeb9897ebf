namespace Spindrift.Tools;

/// <summary>What a robot has done and seen, over all launches.</summary>
public sealed class Diary
{
    const int Remembered = 25;

    readonly Queue<string> _lastDeeds = new();

    /// <summary>Seconds of play, without the time away from the game.</summary>
    public double Seconds { get; internal set; }

    public int Launches { get; internal set; }

    public int Runs { get; internal set; }

    /// <summary>The number of taps, drags and keys.</summary>
    public int Presses { get; internal set; }

    public SortedSet<string> Scenes { get; } = [];

    /// <summary>The windows that opened, by the names of their types.</summary>
    public SortedSet<string> Windows { get; } = [];

    /// <summary>The entries of <see cref="Screens.All"/> that were reached.</summary>
    public HashSet<string> Reached { get; } = [];

    /// <summary>The number of presses for each <see cref="Target.Path"/>.</summary>
    public Dictionary<string, int> Pressed { get; } = [];

    /// <summary>The flaws found by the <see cref="Proofreader"/>.</summary>
    public SortedSet<string> Flaws { get; } = [];

    public IReadOnlyCollection<string> LastDeeds => _lastDeeds;

    internal Curiosity Curiosity { get; } = new();

    internal string Time => FormattableString.Invariant($"{(int)(Seconds / 3600)}:{(int)(Seconds / 60) % 60:00}:{Seconds % 60:00.00}");

    internal void Note(string deed)
    {
        if (_lastDeeds.Count == Remembered) _lastDeeds.Dequeue();
        _lastDeeds.Enqueue($"{Time} {deed}");
    }
}
