namespace Spindrift.Engine;

/// <summary>The numbers and names go into crash reports.</summary>
public enum LogLevel
{
    Error = 0,
    Assert = 1,
    Warning = 2,
    Log = 3,
    Exception = 4,
}

/// <summary>One logged line, as listeners get it. The stack names the game's own code only.</summary>
public readonly record struct LogLine(LogLevel Level, string Text, object? Context, string? Stack);
