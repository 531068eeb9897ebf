/*
 * Two sets of static shortcuts for logging: the first goes through the debug console, the second
 * straight to the engine's log.
 */
using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Short forms of the calls of <see cref="DebugConsole"/>.</summary>
public static class DebugVerbose
{
    public static void Log(string message) => DebugConsole.Log(message);

    public static void Warning(string message) => DebugConsole.Log(message, LogLevel.Warning);

    public static void Error(string message) => DebugConsole.Log(message, LogLevel.Error);

    public static void Assert(bool condition, string message)
    {
        // A failed check is only logged, without a level of its own, and the caller carries on.
        if (!condition) DebugConsole.Log($"Debug check failed: {message}");
    }
}

/// <summary>Writes to the engine's log in every build mode.</summary>
public static class DebugEditor
{
    /// <summary>
    /// The prefix is needed because a bare Log would mean this method here.
    /// </summary>
    public static void Log(string message) => Engine.Log.Info(message);

    public static void Warning(string message) => Engine.Log.Warning(message);

    public static void Error(string message) => Engine.Log.Error(message);

    public static void Assert(bool condition, string message)
    {
        // Unlike the console variant, this reports a failed check as an error; it doesn't throw
        // either.
        if (!condition) Engine.Log.Error($"Debug check failed: {message}");
    }
}
