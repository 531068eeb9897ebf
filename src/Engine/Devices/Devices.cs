namespace Spindrift.Engine;

/// <summary>
/// Everything outside the game that it talks to. The defaults are for tests and simulations: nothing is
/// drawn or heard, files stay in memory, the window has the size of the reference canvas.
/// </summary>
public sealed class Devices
{
    public IWindow Window { get; init; } = new QuietWindow();

    /// <summary>The graphics device. Without one nothing is laid out or drawn.</summary>
    public IGraphics? Graphics { get; init; }

    public IRotation Rotation { get; init; } = new NoRotation();

    public ISpeakers Speakers { get; init; } = new QuietSpeakers();

    public IInput Input { get; init; } = new ScriptedInput();

    public IStorage Storage { get; init; } = new MemoryStorage();

    public IDatabases Databases { get; init; } = new NoDatabases();

    public ILogDevice Log { get; init; } = new QuietLog();

    public INetwork Network { get; init; } = new NoNetwork();

    public IMachine Machine { get; init; } = new PlainMachine();

    /// <summary>Date and time of day, and the player's time zone.</summary>
    public TimeProvider WallClock { get; init; } = new QuietClock();

    public Sheet Sheet { get; init; } = new();
}

public interface ILogDevice
{
    /// <summary>Writes a line. Called on the thread that logs it.</summary>
    void Write(in LogLine line);
}

/// <summary>Keeps the lines in memory, for tests.</summary>
public sealed class QuietLog : ILogDevice
{
    readonly List<LogLine> _lines = [];

    public IReadOnlyList<LogLine> Lines
    {
        get
        {
            lock (_lines) return [.. _lines];
        }
    }

    public void Write(in LogLine line)
    {
        lock (_lines) _lines.Add(line);
    }
}
