using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>
/// Keeps the errors and exceptions of the running game, whatever its log device and build mode, for those who must not overlook
/// one: tests, simulations, measurements.
/// </summary>
public sealed class FaultWatch
{
    readonly List<LogLine> _faults = [];
    readonly List<(string Text, int Least, int Most)> _expected = [];

    public FaultWatch() => Log.Faulted += line =>
    {
        lock (_faults) _faults.Add(line);
    };

    /// <summary>The first fault that nobody expected.</summary>
    public LogLine? Unexpected
    {
        get
        {
            lock (_faults)
            {
                foreach (var fault in _faults)
                    if (!IsExpected(fault.Text)) return fault;
                return null;
            }
        }
    }

    /// <summary>Faults that contain the text are meant to happen: so many times, or at least once.</summary>
    public void Expect(string text, int? times = null) => Add(text, times ?? 1, times ?? int.MaxValue);

    /// <summary>Faults that contain the text may happen or not.</summary>
    public void Allow(string text) => Add(text, 0, int.MaxValue);

    /// <summary>Throws when there was a fault that nobody expected.</summary>
    public void Check()
    {
        if (Unexpected is { } fault) throw new FaultException($"The game logged a fault: {fault.Text}\n{fault.Stack}");
    }

    /// <summary>Throws also when what was expected has not happened.</summary>
    public void CheckAtEnd()
    {
        Check();
        lock (_faults)
        {
            foreach (var (text, least, most) in _expected)
            {
                var count = _faults.Count(fault => fault.Text.Contains(text));
                if (count < least || count > most)
                    throw new FaultException($"The fault \"{text}\" came {count} times, not {(least == most ? least : "once or more")}");
            }
        }
    }

    void Add(string text, int least, int most)
    {
        ArgumentException.ThrowIfNullOrEmpty(text);
        lock (_faults) _expected.Add((text, least, most));
    }

    bool IsExpected(string fault)
    {
        foreach (var (text, _, _) in _expected)
            if (fault.Contains(text)) return true;
        return false;
    }
}

public sealed class FaultException(string message, Exception? inner = null) : Exception(message, inner);
