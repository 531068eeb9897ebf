/*
 * Declares the native calls that LinuxWindow makes on its own X connection, with the event layouts
 * they need. Events are raw buffers of EventSize bytes, read at fixed offsets or written as a
 * ClientMessage. The offsets and the nint and nuint fields fit 64-bit Xlib, and TryFind returns
 * null in a 32-bit process. A library is loaded at the first call into it, so a missing one
 * surfaces there as a DllNotFoundException.
 */
using System.Runtime.InteropServices;

namespace Spindrift.Desktop;

/// <summary>Functions and constants of the X libraries.</summary>
sealed unsafe partial class LinuxWindow
{
    const string X11 = "libX11.so.6", Xi = "libXi.so.6", Xss = "libXss.so.1";

    const int EventSize = 192, Expose = 12, PropertyNotify = 28, GenericEvent = 35;
    /// <summary>
    /// In a property event the name follows type, serial, sent flag, display and window, which take
    /// five slots of 8 bytes: 5 * 8 = 40.
    /// </summary>
    const int NameOfProperty = 40;
    /// <summary>
    /// TypeOfEvent and DataOfEvent are offsets in the event itself; ButtonOfPress is one in the
    /// separate block that the pointer at DataOfEvent leads to.
    /// </summary>
    const int AllMasterDevices = 1, RawButtonPress = 15, LeftButton = 1, TypeOfEvent = 36, DataOfEvent = 48, ButtonOfPress = 56;
    const nint ExposureMask = 1 << 15, SubstructureNotifyMask = 1 << 19, SubstructureRedirectMask = 1 << 20, PropertyChangeMask = 1 << 22;
    const uint HandCursor = 60, TextCursor = 152;

    [StructLayout(LayoutKind.Sequential)]
    struct ClientMessage
    {
        internal const int Code = 33;

        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public nuint Window, Message;
        public int Bits;
        public nint First, Second, Third, Fourth, Fifth;
    }

    /// <summary>
    /// Length counts the bytes at Bits, where bit n stands for event type n: RawButtonPress, 15, is
    /// bit 7 of byte 1.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    struct EventMask
    {
        public int Device, Length;
        public byte* Bits;
    }

    [DllImport(X11, EntryPoint = "XOpenDisplay")]
    static extern nint OpenDisplay(byte* name);

    [DllImport(X11, EntryPoint = "XSetErrorHandler")]
    static extern nint SetErrorHandler(delegate* unmanaged[Cdecl]<nint, void*, int> handler);

    [DllImport(X11, EntryPoint = "XDefaultRootWindow")]
    static extern nuint DefaultRootWindow(nint display);

    /// <summary>
    /// Returns 0 on failure. The list of children has to be passed to Free.
    /// </summary>
    [DllImport(X11, EntryPoint = "XQueryTree")]
    static extern int QueryTree(nint display, nuint window, out nuint root, out nuint parent, out nuint* children, out uint count);

    [LibraryImport(X11, EntryPoint = "XInternAtom", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nuint InternName(nint display, string name, int onlyIfExists);

    /// <summary>
    /// Returns 0 on success. Values of 32 bits arrive as 8-byte longs, hence Values reads them as
    /// nuint; data has to be passed to Free.
    /// </summary>
    [DllImport(X11, EntryPoint = "XGetWindowProperty")]
    static extern int GetWindowProperty(nint display, nuint window, nuint property, nint offset, nint length, int delete, nuint wantedType,
        out nuint type, out int bits, out nuint count, out nuint bytesAfter, out void* data);

    [DllImport(X11, EntryPoint = "XChangeProperty")]
    static extern int ChangeProperty(nint display, nuint window, nuint property, nuint type, int bits, int mode, void* data, int count);

    [DllImport(X11, EntryPoint = "XSetWindowBackground")]
    static extern int SetBackground(nint display, nuint window, nuint pixel);

    [DllImport(X11, EntryPoint = "XSetWindowBackgroundPixmap")]
    static extern int SetBackgroundPicture(nint display, nuint window, nuint picture);

    [DllImport(X11, EntryPoint = "XClearWindow")]
    static extern int ClearWindow(nint display, nuint window);

    [DllImport(X11, EntryPoint = "XFree")]
    static extern int Free(void* data);

    [DllImport(X11, EntryPoint = "XSelectInput")]
    static extern int SelectInput(nint display, nuint window, nint mask);

    [DllImport(X11, EntryPoint = "XSendEvent")]
    static extern int SendEvent(nint display, nuint window, int propagate, nint mask, byte* e);

    [DllImport(X11, EntryPoint = "XCreateFontCursor")]
    static extern nuint CreateFontCursor(nint display, uint shape);

    [DllImport(X11, EntryPoint = "XDefineCursor")]
    static extern int DefineCursor(nint display, nuint window, nuint cursor);

    [DllImport(X11, EntryPoint = "XPending")]
    static extern int Pending(nint display);

    /// <summary>
    /// Blocks while the queue is empty, so Poll asks Pending first.
    /// </summary>
    [DllImport(X11, EntryPoint = "XNextEvent")]
    static extern int NextEvent(nint display, byte* e);

    /// <summary>
    /// Returns nonzero only when it fetched a data block, which FreeEventData must then release.
    /// </summary>
    [DllImport(X11, EntryPoint = "XGetEventData")]
    static extern int GetEventData(nint display, byte* e);

    [DllImport(X11, EntryPoint = "XFreeEventData")]
    static extern void FreeEventData(nint display, byte* e);

    [DllImport(X11, EntryPoint = "XFlush")]
    static extern int Flush(nint display);

    /// <summary>
    /// Unlike Flush, this waits until the server has handled the requests sent so far.
    /// </summary>
    [DllImport(X11, EntryPoint = "XSync")]
    static extern int Sync(nint display, int discardsEvents);

    [DllImport(Xi, EntryPoint = "XIQueryVersion")]
    static extern int QueryVersion(nint display, int* major, int* minor);

    [DllImport(Xi, EntryPoint = "XISelectEvents")]
    static extern int SelectEvents(nint display, nuint window, EventMask* masks, int count);

    [DllImport(Xss, EntryPoint = "XScreenSaverSuspend")]
    static extern void SuspendScreenSaver(nint display, int isSuspended);
}
