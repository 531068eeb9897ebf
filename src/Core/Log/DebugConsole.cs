using System.Diagnostics;
using System.Runtime.CompilerServices;
using Spindrift.Engine;

namespace Spindrift.Core;

public enum DebugConsoleLogLifeTime
{
    /// <summary>The message also goes to subscribers, which may store it.</summary>
    Persistent = 0,

    /// <summary>The message only goes to the engine's log.</summary>
    ConsoleOnly = 1,
}

/// <summary>
/// The log for developers, who read here what a feature does step by step; what a player's own log file must show, such as lost data or
/// a failed purchase, goes to <see cref="Engine.Log"/>. A release build prints nothing of this one, but subscribers still get it, so
/// that crash reports contain it. Any thread may log.
/// </summary>
public static class DebugConsole
{
    /// <summary>Set while subscribers are called, so that one that logs does not call itself.</summary>
    [ThreadStatic] static bool t_isTelling;

    sealed class State
    {
        public bool EnableLogs = true, EnableLogWarnings = true, EnableLogErrors = true;

        public event Action<string, string, LogLevel>? Message;

        public bool IsHeard => Message != null;

        public void Tell(string message, string stack, LogLevel type) => Message?.Invoke(message, stack, type);
    }

    // A thread without a game has no build mode, so everything it logs goes to the engine's log.
    static State Current => Game.IsRunning ? Game.Shared<State>() : new State();

    public static bool enableLogs => Current.EnableLogs;

    public static bool enableLogWarnings => Current.EnableLogWarnings;

    public static bool enableLogErrors => Current.EnableLogErrors;

    /// <summary>
    /// Raised for persistent messages that the engine's log does not get, on the thread that logged them. Errors have their stack.
    /// </summary>
    public static event Action<string, string, LogLevel> LogMessageReceivedThreaded
    {
        add => Current.Message += value;
        remove => Current.Message -= value;
    }

    public static void Init(bool enableLogs, bool enableLogWarnings, bool enableLogErrors)
    {
        var state = Current;
        state.EnableLogs = enableLogs;
        state.EnableLogWarnings = enableLogWarnings;
        state.EnableLogErrors = enableLogErrors;
    }

    public static void Log(string msg, LogLevel logType = LogLevel.Log) =>
        Write($"::{msg}", msg, null, logType, DebugConsoleLogLifeTime.Persistent);

    public static void LogConsoleOnly(string msg, LogLevel logType = LogLevel.Log) =>
        Write($"::{msg}", msg, null, logType, DebugConsoleLogLifeTime.ConsoleOnly);

    public static void Log(
        string msg, EngineObject logContext, LogLevel logType = LogLevel.Log,
        DebugConsoleLogLifeTime lifetime = DebugConsoleLogLifeTime.Persistent)
    {
        var line = $"{NameOf(logContext)}::{msg}";
        Write(line, line, logContext, logType, lifetime);
    }

    public static void LogConsoleOnly(string msg, EngineObject logContext, LogLevel logType = LogLevel.Log) =>
        Log(msg, logContext, logType, DebugConsoleLogLifeTime.ConsoleOnly);

    /// <summary>Logs an exception with the place where it was thrown and the one where it is logged.</summary>
    public static void Log(
        Exception ex, LogLevel logType = LogLevel.Exception, DebugConsoleLogLifeTime lifetime = DebugConsoleLogLifeTime.Persistent,
        EngineObject? logContext = null)
    {
        var logged = new WriteableStackTraceException(ex.Message, ex, Engine.Log.CurrentStack());
        if (Current.EnableLogErrors)
        {
            Engine.Log.Exception(logged, logContext);
            return;
        }
        Engine.Log.Withhold($"{ex.GetType().Name}: {ex.Message}", logged);
        if (lifetime == DebugConsoleLogLifeTime.Persistent)
            Tell(ex.Source ?? ex.GetType().Name, $"{ex.Message} :: {Engine.Log.StackOf(logged)}", logType);
    }

    /// <summary>The functions that led to this call, nearest first.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static string GetCallerChain(Type? skipType = null, int maxFrames = 6)
    {
        var kept = new List<string>();
        foreach (var frame in new StackTrace().GetFrames())
        {
            if (kept.Count >= maxFrames) break;
            if (frame.GetMethod() is not { } method) continue;
            var (type, outer) = (method.DeclaringType, method.DeclaringType?.DeclaringType ?? method.DeclaringType);
            if (outer == typeof(DebugConsole) || skipType != null && (type == skipType || outer == skipType)) continue;
            kept.Add($"{(outer == type ? "" : $"{outer!.Name}+")}{type?.Name ?? "?"}.{method.Name}");
        }
        return kept.Count > 0 ? string.Join(" <- ", kept) : "unknown";
    }

    static void Write(string line, string heard, EngineObject? context, LogLevel type, DebugConsoleLogLifeTime lifetime)
    {
        var state = Current;
        var (isEnabled, level) = type switch
        {
            LogLevel.Error or LogLevel.Exception => (state.EnableLogErrors, LogLevel.Error),
            LogLevel.Warning => (state.EnableLogWarnings, LogLevel.Warning),
            _ => (state.EnableLogs, LogLevel.Log),
        };
        if (!isEnabled && level == LogLevel.Error) Engine.Log.Withhold(line);
        if (isEnabled) Engine.Log.Write(level, line, context);
        else if (lifetime == DebugConsoleLogLifeTime.Persistent && state.IsHeard)
            Tell(heard, level == LogLevel.Log ? "" : Engine.Log.CurrentStack(), type);      // a stack costs more than all the rest
    }

    static void Tell(string message, string stack, LogLevel type)
    {
        if (t_isTelling) return;
        t_isTelling = true;
        try
        {
            Current.Tell(message, stack, type);
        }
        catch (Exception e)
        {
            Engine.Log.Exception(e);
        }
        finally
        {
            t_isTelling = false;
        }
    }

    static string NameOf(EngineObject context) => context is Component { Object: { } owner } ? owner.Name : context.ToString() ?? "";
}
