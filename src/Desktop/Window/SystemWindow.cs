using Raylib_cs;
using Spindrift.Engine;
using Color = Spindrift.Engine.Color;

namespace Spindrift.Desktop;

/// <summary>Functions of a window that depend on the system. This class has what works everywhere.</summary>
class SystemWindow
{
    WindowPlace _before;
    bool _wasMaximized;

    /// <summary>Whether the window covers its display without borders. Switching it off restores the previous position.</summary>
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

    /// <summary>Whether the left button was pressed since the last poll, even if it has been released again.</summary>
    internal bool WasClicked { get; private protected set; }

    /// <summary>Whether a covered part of the window became visible since the last poll, and has to be drawn again.</summary>
    internal bool WasUncovered { get; private protected set; }

    /// <summary>Creates the object for this system. Call it while the window is open but not yet shown.</summary>
    internal static SystemWindow Find() =>
        OperatingSystem.IsWindows() ? new WindowsWindow()
        : OperatingSystem.IsMacOS() ? new MacWindow()
        : LinuxWindow.TryFind() ?? new SystemWindow();

    internal virtual void Poll() { }

    /// <summary>Sets the colour of a window in which nothing is drawn yet. With null it takes that colour once more, and then no other.</summary>
    internal virtual void SetGround(Color? color) { }

    internal virtual void Show(PointerShape pointer) => Raylib.SetMouseCursor(pointer switch
    {
        PointerShape.Hand => MouseCursor.PointingHand,
        PointerShape.Text => MouseCursor.IBeam,
        _ => MouseCursor.Default,
    });

    /// <summary>Keeps the display from going dark, or stops doing so. The end of the program ends it, too.</summary>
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
