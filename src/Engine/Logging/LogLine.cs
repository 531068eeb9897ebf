namespace Spindrift.Engine;

/// <summary>How serious a line is. Numbers and names are stored in crash reports, so they must not change.</summary>
public enum LogLevel
{
    Error = 0,
    Assert = 1,
    Warning = 2,
    Log = 3,
    Exception = 4,
}

/// <summary>One logged line. Its stack contains only the game's own code.</summary>
public readonly record struct LogLine(LogLevel Level, string Text, object? Context, string? Stack);
