using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>
/// Collects the errors and exceptions that the running game logs, whatever its log device and build
/// mode. For tests, simulations and measurements.
/// </summary>
public sealed class FaultWatch
{
    readonly List<LogLine> _faults = [];
    readonly List<(string Text, int Least, int Most)> _expected = [];

    public FaultWatch() => Log.Faulted += line =>
    {
        lock (_faults) _faults.Add(line);
    };

    /// <summary>The first fault that was not expected, or null.</summary>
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

    /// <summary>Expects faults that contain the text: exactly so many times, or at least once.</summary>
    public void Expect(string text, int? times = null) => Add(text, times ?? 1, times ?? int.MaxValue);

    /// <summary>Allows faults that contain the text, without requiring them.</summary>
    public void Allow(string text) => Add(text, 0, int.MaxValue);

    /// <summary>Throws when there was an unexpected fault.</summary>
    public void Check()
    {
        if (Unexpected is { } fault) throw new FaultException($"The game logged a fault: {fault.Text}\n{fault.Stack}");
    }

    /// <summary>Throws when there was an unexpected fault, or when an expected one has not happened.</summary>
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
