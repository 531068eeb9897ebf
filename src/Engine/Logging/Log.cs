namespace Spindrift.Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
    Exception,
}

/// <summary>One logged line, as listeners get it.</summary>
public readonly record struct LogLine(LogLevel Level, string Text, object? Context, string? Stack);

/// <summary>
/// The engine's log. Every line goes to the device of the running game and to all listeners, on the thread that logged it.
/// </summary>
public static class Log
{
    sealed class Listeners
    {
        public event Action<LogLine>? Line;

        public void Tell(in LogLine line) => Line?.Invoke(line);
    }

    public static event Action<LogLine> Received
    {
        add => Game.Shared<Listeners>().Line += value;
        remove => Game.Shared<Listeners>().Line -= value;
    }

    public static void Info(string text, object? context = null) => Write(new LogLine(LogLevel.Info, text, context, null));

    public static void Warning(string text, object? context = null) => Write(new LogLine(LogLevel.Warning, text, context, null));

    public static void Error(string text, object? context = null) => Write(new LogLine(LogLevel.Error, text, context, null));

    public static void Exception(Exception e, object? context = null) =>
        Write(new LogLine(LogLevel.Exception, $"{e.GetType().Name}: {e.Message}", context, e.StackTrace));

    static void Write(in LogLine line)
    {
        if (!Game.IsRunning)
        {
            Console.Error.WriteLine(line.Text);
            return;
        }
        Game.Current.Devices.Log.Write(line);
        Game.Shared<Listeners>().Tell(line);
    }
}
