/*
 * Writes log lines to the engine's log, dropping those below the current level, which can be
 * changed at run time.
 */
namespace Spindrift.PublisherSdk;

sealed class Logger(LogLevel lowest) : ILogger
{
    public LogLevel LogLevel { get; private set; } = lowest;

    public void SetLogLevel(LogLevel level) => LogLevel = level;

    public void Log(LogLevel level, string text, string? colorHex = null)
    {
        // None is only a threshold, so a line sent with it is dropped too.
        if (level < LogLevel || level == LogLevel.None) return;
        var (mark, kind) = level switch
        {
            LogLevel.Info => ("I", Engine.LogLevel.Log),
            LogLevel.Warning => ("W", Engine.LogLevel.Warning),
            LogLevel.Error => ("E", Engine.LogLevel.Error),
            _ => ("", Engine.LogLevel.Error),
        };
        var message = $"Orbisk:{mark}: {text}";
        if (!string.IsNullOrEmpty(colorHex)) message = $"<color={colorHex}>{message}</color>";
        // An undefined level such as 5 is written as an error: "Unsupported 5, Orbisk:: text".
        Engine.Log.Write(kind, mark == "" ? $"Unsupported {level}, {message}" : message);
    }
}
