using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using Microsoft.Win32;

namespace Spindrift.Desktop;

/// <summary>
/// Closes the window when the program is ended from outside: by Ctrl+C, a closed terminal or the end of the session. Dispose of it after
/// the game has saved: until then it keeps the system from ending the process.
/// </summary>
public sealed class Endings : IDisposable
{
    readonly DesktopWindow _window;
    readonly PosixSignalRegistration[] _signals;
    readonly ManualResetEventSlim _isSaved = new();

    public Endings(DesktopWindow window)
    {
        _window = window;
        _signals = Array.ConvertAll(
            (PosixSignal[])[PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP],
            signal => PosixSignalRegistration.Create(signal, Hear));
        if (OperatingSystem.IsWindows()) HearOfSession();
    }

    public void Dispose()
    {
        _isSaved.Set();
        Array.ForEach(_signals, static signal => signal.Dispose());
    }

    /// <summary>Listens for a log-off or shutdown on Windows, which sends no signal to programs with windows.</summary>
    [SupportedOSPlatform("windows")]
    void HearOfSession() => SystemEvents.SessionEnded += (_, _) => End();

    void Hear(PosixSignalContext signal)
    {
        signal.Cancel = true;
        End();
    }

    /// <summary>
    /// Closes the window. On Windows it then waits for the game to save, because the process ends as soon as this returns.
    /// </summary>
    void End()
    {
        _window.Close();
        if (OperatingSystem.IsWindows()) _isSaved.Wait();
    }
}
