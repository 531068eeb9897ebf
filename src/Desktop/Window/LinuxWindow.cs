using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Spindrift.Engine;
using Color = Spindrift.Engine.Color;

namespace Spindrift.Desktop;

/// <summary>
/// Adds what the window's library lacks on Linux, through a second connection to the X display: clicks shorter than a frame, uncovered
/// areas, and full screen through the window manager.
/// </summary>
sealed unsafe partial class LinuxWindow : SystemWindow
{
    readonly nint _display;
    readonly nuint _window;
    readonly Dictionary<PointerShape, nuint> _pointers = [];
    readonly nuint _states, _fullScreenState;
    readonly bool _hearsClicks;
    bool _isFullScreen;

    LinuxWindow(nint display, nuint window)
    {
        (_display, _window) = (display, window);
        (_states, _fullScreenState) = (Name("_NET_WM_STATE"), Name("_NET_WM_STATE_FULLSCREEN"));
        SelectInput(display, window, ExposureMask | PropertyChangeMask);
        _hearsClicks = ListenForClicks();
        Flush(display);
    }

    internal override bool IsFullScreen
    {
        get => _isFullScreen;
        set
        {
            if (value == _isFullScreen) return;
            _isFullScreen = value;
            if (Raylib.IsWindowHidden()) StateAtFirst(value);
            else AskManager(_states, value ? 1 : 0, (nint)_fullScreenState);
        }
    }

    /// <summary>Connects to the X display. Returns null when there is none.</summary>
    internal static LinuxWindow? TryFind()
    {
        if (!OperatingSystem.IsLinux() || !Environment.Is64BitProcess) return null;
        try
        {
            // Windows of other programs come and go, and an unhandled error about one of them would end this program.
            SetErrorHandler(&Ignore);
            if (OpenDisplay(null) is not 0 and var display && FindWindow(display) is not 0 and var window)
                return new LinuxWindow(display, window);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
        }
        return null;
    }

    internal override void Poll()
    {
        WasClicked = WasUncovered = false;
        var e = stackalloc byte[EventSize];
        while (Pending(_display) > 0)
        {
            NextEvent(_display, e);
            switch (*(int*)e)
            {
                case Expose:
                    WasUncovered = true;
                    break;
                case PropertyNotify when *(nuint*)(e + NameOfProperty) == _states:
                    _isFullScreen = Values(_display, _window, _states).Contains(_fullScreenState);
                    break;
                case GenericEvent when GetEventData(_display, e) != 0:
                    WasClicked |= *(int*)(e + TypeOfEvent) == RawButtonPress
                        && *(int*)(*(byte**)(e + DataOfEvent) + ButtonOfPress) == LeftButton;
                    FreeEventData(_display, e);
                    break;
            }
        }
    }

    internal override void SetGround(Color? color)
    {
        static uint Byte(float part) => (uint)MathF.Round(part * 255);
        if (color is { } c)
        {
            SetBackground(_display, _window, Byte(c.R) << 16 | Byte(c.G) << 8 | Byte(c.B));
        }
        else
        {
            ClearWindow(_display, _window);
            SetBackgroundPicture(_display, _window, 0);     // or the window would flicker while its size is changed
        }
        Sync(_display, 0);
    }

    /// <summary>Shows a pointer. The library would create a new one with every change, and never free any.</summary>
    internal override void Show(PointerShape pointer)
    {
        if (!_pointers.TryGetValue(pointer, out var cursor) && pointer != PointerShape.Arrow)
            _pointers[pointer] = cursor = CreateFontCursor(_display, pointer == PointerShape.Hand ? HandCursor : TextCursor);
        DefineCursor(_display, _window, cursor);
        Flush(_display);
    }

    /// <summary>Keeps the display awake through the desktop, and through the X display where there is no desktop.</summary>
    internal override void KeepAwake(bool isAwake)
    {
        SessionBus.KeepAwake(isAwake);
        try
        {
            SuspendScreenSaver(_display, isAwake ? 1 : 0);
            Flush(_display);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
        }
    }

    /// <summary>
    /// Finds the game's window. Before it is shown it is a direct child of the root window, and the newest child comes last.
    /// </summary>
    static nuint FindWindow(nint display)
    {
        var owner = InternName(display, "_NET_WM_PID", 0);
        if (QueryTree(display, DefaultRootWindow(display), out _, out _, out var windows, out var count) == 0) return 0;
        nuint found = 0;
        for (var i = (int)count - 1; i >= 0 && found == 0; i--)
            if (Values(display, windows[i], owner) is [var process, ..] && process == (nuint)Environment.ProcessId) found = windows[i];
        if (windows != null) Free(windows);
        return found;
    }

    static nuint[] Values(nint display, nuint window, nuint property)
    {
        const int Most = 64, AnyType = 0, NumberBits = 32;
        if (GetWindowProperty(display, window, property, 0, Most, 0, AnyType, out _, out var bits, out var count, out _, out var data) != 0
            || data == null) return [];
        var values = bits == NumberBits ? new ReadOnlySpan<nuint>(data, (int)count).ToArray() : [];
        Free(data);
        return values;
    }

    nuint Name(string name) => InternName(_display, name, 0);

    /// <summary>Notes on a hidden window how it is to appear. The window manager takes no requests about it yet.</summary>
    void StateAtFirst(bool isFullScreen)
    {
        const int Names = 4, NumberBits = 32, Replaces = 0;
        var state = _fullScreenState;
        ChangeProperty(_display, _window, _states, Names, NumberBits, Replaces, &state, isFullScreen ? 1 : 0);
        // The library shows the window through its own connection, which could otherwise be faster.
        Sync(_display, 0);
    }

    /// <summary>Sends a request to the window manager, which receives it on the root window.</summary>
    void AskManager(nuint message, nint first, nint second)
    {
        const int NumberBits = 32, FromProgram = 1;
        var root = DefaultRootWindow(_display);
        var e = stackalloc byte[EventSize];
        new Span<byte>(e, EventSize).Clear();
        *(ClientMessage*)e = new()
        {
            Type = ClientMessage.Code, Window = _window, Message = message, Bits = NumberBits,
            First = first, Second = second, Fourth = FromProgram,
        };
        SendEvent(_display, root, 0, SubstructureNotifyMask | SubstructureRedirectMask, e);
        Flush(_display);
    }

    bool ListenForClicks()
    {
        try
        {
            int major = 2, minor = 1;
            if (QueryVersion(_display, &major, &minor) != 0) return false;
            var wanted = stackalloc byte[] { 0, 0, 0, 0 };
            wanted[RawButtonPress / 8] = 1 << RawButtonPress % 8;
            var mask = new EventMask { Device = AllMasterDevices, Length = 4, Bits = wanted };
            return SelectEvents(_display, DefaultRootWindow(_display), &mask, 1) == 0;
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            return false;
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Ignore(nint display, void* error) => 0;
}
