using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using Microsoft.Win32;

namespace Spindrift.Desktop;

/// <summary>
/// Closes the window when somebody else ends the program: Ctrl+C, a closed terminal, the end of the session. It is disposed of when
/// the game has saved: until then the system, which asks more than once, is put off.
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

    /// <summary>Windows sends no signal at a log-off or shutdown to a program that has windows.</summary>
    [SupportedOSPlatform("windows")]
    void HearOfSession() => SystemEvents.SessionEnded += (_, _) => End();

    void Hear(PosixSignalContext signal)
    {
        signal.Cancel = true;
        End();
    }

    /// <summary>Windows ends the process as soon as this returns.</summary>
    void End()
    {
        _window.Close();
        if (OperatingSystem.IsWindows()) _isSaved.Wait();
    }
}
