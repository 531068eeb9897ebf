using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>Writes the game's log to the terminal: information to its output, everything worse to its errors.</summary>
public sealed class ConsoleLog : ILogDevice
{
    int _faults;

    /// <summary>Errors and exceptions so far.</summary>
    public int Faults => _faults;

    public void Write(in LogLine line)
    {
        if (line.Level == LogLevel.Log)
        {
            Console.Out.WriteLine(line.Text);
            return;
        }
        if (line.Level != LogLevel.Warning) Interlocked.Increment(ref _faults);
        Console.Error.WriteLine(line.Level == LogLevel.Warning ? $"warning: {line.Text}" : $"error: {line.Text}");
        if (line.Level == LogLevel.Exception && line.Stack != null) Console.Error.WriteLine(line.Stack);
    }
}
