/*
 * Opens a second connection to the X server and asks it for raw button presses on the root window,
 * so that presses between two frames wait in a queue. The constructor connects and subscribes;
 * Take then empties the queue and reports whether a left press was in it. If the platform, a
 * library or the extension is missing, the display stays 0 and Take returns false.
 */
using System.Runtime.InteropServices;

namespace Spindrift.Desktop;

/// <summary>
/// Clicks so short that the button is up again before the next frame: the window's library reports only what is held when a
/// frame begins. An X display tells of every press through a connection of its own; elsewhere there is nothing to add.
/// </summary>
sealed unsafe class QuickClicks
{
    const int EventSize = 192, GenericEvent = 35, AllMasterDevices = 1, RawButtonPress = 15, LeftButton = 1;
    /// <summary>
    /// Byte offsets into the native event structures as a 64-bit process lays them out, which is
    /// why the constructor turns away 32-bit ones. The first two apply to the event itself, the
    /// third to the data it points to.
    /// </summary>
    const int TypeOfEvent = 36, DataOfEvent = 48, ButtonOfPress = 56;

    readonly nint _display;

    internal QuickClicks()
    {
        if (!OperatingSystem.IsLinux() || !Environment.Is64BitProcess) return;
        try
        {
            _display = OpenDisplay(null);
            if (_display != 0 && !Listen()) _display = 0;
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            _display = 0;
        }
    }

    /// <summary>Whether the left button went down since the last call.</summary>
    internal bool Take()
    {
        var pressed = false;
        var e = stackalloc byte[EventSize];
        // Checking Pending first matters, because NextEvent blocks while the queue is empty.
        while (_display != 0 && Pending(_display) > 0)
        {
            NextEvent(_display, e);
            // The details of a generic event must be fetched separately. When that yields nothing,
            // there is nothing to free either, so the loop may skip the rest.
            if (*(int*)e != GenericEvent || GetEventData(_display, e) == 0) continue;
            // The type is tested before the data pointer is followed, since other events carry
            // other structures. This has to come before FreeEventData, which releases that data.
            pressed |= *(int*)(e + TypeOfEvent) == RawButtonPress && *(int*)(*(byte**)(e + DataOfEvent) + ButtonOfPress) == LeftButton;
            FreeEventData(_display, e);
        }
        return pressed;
    }

    bool Listen()
    {
        int major = 2, minor = 1;
        if (QueryVersion(_display, &major, &minor) != 0) return false;
        var wanted = stackalloc byte[] { 0, 0, 0, 0 };
        // Each event type has one bit in the mask: 15 / 8 selects byte 1 and 15 % 8 selects bit 7,
        // so the byte becomes 128.
        wanted[RawButtonPress / 8] = 1 << RawButtonPress % 8;
        var mask = new EventMask { Device = AllMasterDevices, Length = 4, Bits = wanted };
        SelectEvents(_display, DefaultRootWindow(_display), &mask, 1);
        // Xlib buffers requests; this sends the subscription now instead of at some later call.
        Flush(_display);
        return true;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct EventMask
    {
        public int Device, Length;
        public byte* Bits;
    }

    const string X11 = "libX11.so.6", Xi = "libXi.so.6";

    [DllImport(X11, EntryPoint = "XOpenDisplay")]
    static extern nint OpenDisplay(byte* name);

    [DllImport(X11, EntryPoint = "XDefaultRootWindow")]
    static extern nint DefaultRootWindow(nint display);

    [DllImport(X11, EntryPoint = "XPending")]
    static extern int Pending(nint display);

    [DllImport(X11, EntryPoint = "XNextEvent")]
    static extern int NextEvent(nint display, byte* e);

    [DllImport(X11, EntryPoint = "XGetEventData")]
    static extern int GetEventData(nint display, byte* e);

    [DllImport(X11, EntryPoint = "XFreeEventData")]
    static extern void FreeEventData(nint display, byte* e);

    [DllImport(X11, EntryPoint = "XFlush")]
    static extern int Flush(nint display);

    [DllImport(Xi, EntryPoint = "XIQueryVersion")]
    static extern int QueryVersion(nint display, int* major, int* minor);

    [DllImport(Xi, EntryPoint = "XISelectEvents")]
    static extern int SelectEvents(nint display, nint window, EventMask* masks, int count);
}
