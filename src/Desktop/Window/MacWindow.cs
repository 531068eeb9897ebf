/*
 * Drives full screen and display sleep on a Mac through plain C entry points: Objective-C messages
 * to the window, and power assertions. Full screen is not stored here but read from the window
 * each time, so a change made with the green button is seen. At most one assertion is held, in
 * _assertion, where 0 means none.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Spindrift.Desktop;

/// <summary>A window on a Mac. It uses the system's own full screen, which the green button opens, too.</summary>
sealed unsafe partial class MacWindow : SystemWindow
{
    const string Objects = "/usr/lib/libobjc.dylib", Texts = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation",
        Power = "/System/Library/Frameworks/IOKit.framework/IOKit";

    const nuint FullScreenStyle = 1 << 14;
    const uint Utf8 = 0x08000100, IsOn = 255;

    static readonly nint s_brightDisplay = Text(0, "PreventUserIdleDisplaySleep", Utf8), s_reason = Text(0, "A game is played", Utf8);

    readonly nint _window = (nint)Raylib.GetWindowHandle();
    uint _assertion;

    internal override bool IsFullScreen
    {
        get => ((nuint)Send(_window, Selector("styleMask"), 0) & FullScreenStyle) != 0;
        set
        {
            // The message only toggles, so sending it when the state already matches would do the
            // opposite.
            if (value != IsFullScreen) Send(_window, Selector("toggleFullScreen:"), 0);
        }
    }

    internal override void KeepAwake(bool isAwake)
    {
        // Releasing first keeps repeated calls from leaving behind an assertion whose number is
        // lost.
        if (_assertion != 0) ReleaseAssertion(_assertion);
        _assertion = 0;
        if (isAwake) CreateAssertion(s_brightDisplay, IsOn, s_reason, out _assertion);
    }

    [LibraryImport(Objects, EntryPoint = "sel_registerName", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Selector(string name);

    /// <summary>
    /// The method behind styleMask takes no argument and ignores the 0; for toggleFullScreen: it is
    /// the sender, nil.
    /// </summary>
    [LibraryImport(Objects, EntryPoint = "objc_msgSend")]
    private static partial nint Send(nint receiver, nint selector, nint argument);

    [LibraryImport(Texts, EntryPoint = "CFStringCreateWithCString", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Text(nint allocator, string text, uint encoding);

    [LibraryImport(Power, EntryPoint = "IOPMAssertionCreateWithName")]
    private static partial int CreateAssertion(nint type, uint level, nint name, out uint assertion);

    [LibraryImport(Power, EntryPoint = "IOPMAssertionRelease")]
    private static partial int ReleaseAssertion(uint assertion);
}
