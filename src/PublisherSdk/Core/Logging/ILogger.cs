/*
 * Defines logging with a minimum level. The LogInfo, LogWarning and LogError shortcuts lead to
 * Log, of which an implementation need supply only the overload taking a finished text; the one
 * taking a function checks the level first. The LogEvent methods write named events, and only
 * while the level is exactly Info.
 */
namespace Spindrift.PublisherSdk;

/// <summary>The SDK's log, for use on any thread. A function that makes a text is called only if its line is written.</summary>
public interface ILogger
{
    LogLevel LogLevel { get; }

    void SetLogLevel(LogLevel level);

    /// <param name="colorHex">A hexadecimal colour such as "#FF0000"; null for the default one.</param>
    void Log(LogLevel level, string text, string? colorHex = null);

    void Log(LogLevel level, Func<string> text, string? colorHex = null)
    {
        if (level >= LogLevel) Log(level, text(), colorHex);
    }

    void LogInfo(string text, string? colorHex = null) => Log(LogLevel.Info, text, colorHex);

    void LogInfo(Func<string> text, string? colorHex = null) => Log(LogLevel.Info, text, colorHex);

    void LogWarning(string text, string? colorHex = null) => Log(LogLevel.Warning, text, colorHex);

    void LogWarning(Func<string> text, string? colorHex = null) => Log(LogLevel.Warning, text, colorHex);

    void LogError(string text, string? colorHex = null) => Log(LogLevel.Error, text, colorHex);

    void LogError(Func<string> text, string? colorHex = null) => Log(LogLevel.Error, text, colorHex);

    void LogEvent(string serviceName, string eventName, string jsonProperties = "")
    {
        if (LogLevel != LogLevel.Info) return;
        // Blank properties leave out the last part, giving "service: event" alone.
        LogInfo($"{serviceName}: {eventName}" + (string.IsNullOrWhiteSpace(jsonProperties) ? "" : $": {jsonProperties}"));
    }

    /// <summary>
    /// The level is checked before the function is called, so costly JSON is not built for a line
    /// that would be dropped.
    /// </summary>
    void LogEvent(string serviceName, string eventName, Func<string> jsonProperties)
    {
        if (LogLevel == LogLevel.Info) LogEvent(serviceName, eventName, jsonProperties());
    }

    void LogEvent<TValue>(string serviceName, string eventName, IReadOnlyDictionary<string, TValue>? properties)
    {
        if (LogLevel == LogLevel.Info) LogEvent(serviceName, eventName, properties?.Count > 0 ? JsonUtility.Serialize(properties) : "");
    }
}

/// <summary>
/// Compared by number: a level lets through itself and higher ones, and None at 255 lies above the
/// rest, silencing them.
/// </summary>
public enum LogLevel
{
    Info = 0,
    Warning = 1,
    Error = 2,
    None = 255,
}
