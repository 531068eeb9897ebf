using System.Diagnostics;
using System.Text;

namespace Spindrift.Engine;

/// <summary>
/// The engine's log. Every line goes to the log device of the running game and to all listeners, on the thread that
/// logged it. A thread without a game logs to the game that takes the <see cref="Strays"/>, or else to the terminal.
/// </summary>
public static class Log
{
    static readonly string s_ownCalls = $"at {typeof(Log).FullName}.";

    /// <summary>Set while listeners are called. What they log themselves only goes to the device.</summary>
    [ThreadStatic] static bool t_isTelling;

    sealed class State
    {
        public readonly bool[] HasStack = [true, false, false, false, true];

        public event Action<LogLine>? Line;

        public event Action<LogLine>? Fault;

        public void Note(in LogLine line)
        {
            if (line.Level is LogLevel.Error or LogLevel.Assert or LogLevel.Exception) Fault?.Invoke(line);
        }

        public bool IsWatched => Fault != null;

        public void Tell(in LogLine line) => Line?.Invoke(line);
    }

    public static event Action<LogLine> Received
    {
        add => Game.Shared<State>().Line += value;
        remove => Game.Shared<State>().Line -= value;
    }

    /// <summary>Raised for every error and exception, also for withheld ones and those logged by listeners.</summary>
    internal static event Action<LogLine> Faulted
    {
        add => Game.Shared<State>().Fault += value;
        remove => Game.Shared<State>().Fault -= value;
    }

    public static void Info(string text, object? context = null) => Write(LogLevel.Log, text, context);

    public static void Warning(string text, object? context = null) => Write(LogLevel.Warning, text, context);

    public static void Error(string text, object? context = null) => Write(LogLevel.Error, text, context);

    /// <summary>Logs an exception with the place where it was thrown.</summary>
    public static void Exception(Exception e, object? context = null)
    {
        var text = new StringBuilder($"{e.GetType().Name}: {e.Message}");
        for (var inner = e.InnerException; inner != null; inner = inner.InnerException)
            text.Append($" <- {inner.GetType().Name}: {inner.Message}");
        Write(new LogLine(LogLevel.Exception, text.ToString(), context, StackOf(e)));
    }

    public static void Write(LogLevel level, string text, object? context = null) =>
        Write(new LogLine(level, text, context, Game.IsRunning && Game.Shared<State>().HasStack[(int)level] ? CurrentStack() : null));

    /// <summary>Notes an error that is not printed in this build, for a <c>FaultWatch</c>.</summary>
    public static void Withhold(string text, Exception? e = null)
    {
        if (!Game.IsRunning || Game.Shared<State>() is not { IsWatched: true } state) return;
        state.Note(new LogLine(LogLevel.Error, text, null, e is null ? CurrentStack() : StackOf(e)));
    }

    /// <summary>
    /// Sets whether lines of a level say where they were logged, which costs some microseconds each. Exceptions always do.
    /// </summary>
    public static void KeepStack(LogLevel level, bool keep) =>
        Game.Shared<State>().HasStack[(int)level] = keep || level == LogLevel.Exception;

    /// <summary>The stack of an exception and of those that it wraps.</summary>
    public static string StackOf(Exception e)
    {
        var stack = GameCode(e.StackTrace);
        return e.InnerException is { } inner ? $"{stack}\n<- {inner.GetType().Name}\n{StackOf(inner)}" : stack;
    }

    /// <summary>The functions of the game that lead to this call, nearest first, one per line.</summary>
    public static string CurrentStack() => GameCode(new StackTrace().ToString());

    static string GameCode(string? trace)
    {
        if (string.IsNullOrEmpty(trace)) return "";
        var kept = new StringBuilder();
        foreach (var line in trace.AsSpan().EnumerateLines())
        {
            var call = line.TrimStart();
            if (call.StartsWith("at System.") || call.StartsWith(s_ownCalls)) continue;
            if (kept.Length > 0) kept.Append('\n');
            kept.Append(call);
        }
        return kept.ToString();
    }

    static void Write(in LogLine line)
    {
        if (Game.IsRunning)
        {
            WriteInGame(line);
        }
        else if (Strays.Home is { } home)
        {
            using var visit = home.Visit();
            WriteInGame(line);
        }
        else
        {
            Console.Error.WriteLine(line.Stack is null ? line.Text : $"{line.Text}\n{line.Stack}");
        }
    }

    static void WriteInGame(in LogLine line)
    {
        Keep(line);
        if (t_isTelling) return;
        t_isTelling = true;
        try
        {
            Game.Shared<State>().Tell(line);
        }
        catch (Exception e)
        {
            Keep(new LogLine(LogLevel.Exception, $"A listener of the log failed: {e.Message}", null, e.StackTrace));
        }
        finally
        {
            t_isTelling = false;
        }
    }

    static void Keep(in LogLine line)
    {
        Game.Current.Devices.Log.Write(line);
        Game.Shared<State>().Note(line);
    }
}
