using Raylib_cs;
using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>What a window needs of its system beyond the library that opens it. This much goes everywhere.</summary>
class SystemWindow
{
    WindowPlace _before;
    bool _wasMaximized;

    /// <summary>Without borders over the display that the window is on, and back to where it was.</summary>
    internal virtual bool IsFullScreen
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            if (value) Cover();
            else Uncover();
        }
    }

    /// <summary>Since the last poll the left button went down, also if it is up again.</summary>
    internal bool WasClicked { get; private protected set; }

    /// <summary>Since the last poll a part came to light that the system does not remember.</summary>
    internal bool WasUncovered { get; private protected set; }

    /// <summary>For a window that is open and not shown yet.</summary>
    internal static SystemWindow Find() =>
        OperatingSystem.IsWindows() ? new WindowsWindow()
        : OperatingSystem.IsMacOS() ? new MacWindow()
        : LinuxWindow.TryFind() ?? new SystemWindow();

    internal virtual void Poll() { }

    internal virtual void Show(PointerShape pointer) => Raylib.SetMouseCursor(pointer switch
    {
        PointerShape.Hand => MouseCursor.PointingHand,
        PointerShape.Text => MouseCursor.IBeam,
        _ => MouseCursor.Default,
    });

    /// <summary>Keeps the display from going dark. The system lets go of it by itself when the program ends.</summary>
    internal virtual void KeepAwake(bool isAwake) { }

    void Cover()
    {
        _wasMaximized = Raylib.IsWindowMaximized();
        if (_wasMaximized) Raylib.RestoreWindow();
        _before = WindowPlace.OfWindow();
        Raylib.SetWindowState(ConfigFlags.UndecoratedWindow);
        WindowPlace.OfDisplay(Raylib.GetCurrentMonitor()).Apply();
    }

    void Uncover()
    {
        Raylib.ClearWindowState(ConfigFlags.UndecoratedWindow);
        _before.Apply();
        if (_wasMaximized) Raylib.MaximizeWindow();
    }
}
