using System.Runtime.ExceptionServices;

namespace Spindrift.Engine;

/// <summary>
/// Brings faults that belong to no game to the log of one, and so into its crash reports: lines from
/// threads without a game, exceptions that end a thread, and those of tasks that are never awaited.
/// </summary>
public sealed class Strays : IDisposable
{
    static volatile Strays? s_current;

    readonly Game _game;

    static Strays()
    {
        ExceptionHandling.SetUnhandledExceptionHandler(static e => Home is { } game && !game.MainThread.IsHere && Take(e));
        TaskScheduler.UnobservedTaskException += static (_, news) =>
        {
            foreach (var e in news.Exception.InnerExceptions) Take(e);
        };
        // The process ends after this, so the report has to be sent now.
        AppDomain.CurrentDomain.UnhandledException += static (_, news) =>
        {
            if (news.ExceptionObject is not Exception e || Home is not { } game) return;
            using var visit = game.Visit();
            game.MainThread.Enter();
            Log.Exception(e);
            game.MainThread.Finish();
        };
    }

    Strays(Game game) => _game = game;

    internal static Game? Home => s_current?._game;

    /// <summary>Sends stray faults to this game until the result is disposed.</summary>
    public static Strays GoTo(Game game) => s_current = new Strays(game);

    public void Dispose() => Interlocked.CompareExchange(ref s_current, null, this);

    static bool Take(Exception e)
    {
        if (Home is not { } game) return false;
        using var visit = game.Visit();
        Log.Exception(e);
        return true;
    }
}
