/*
 * Sends the Inhibit call of the desktop's screen saver service over a private D-Bus connection.
 * KeepAwake only queues the work; Ask then runs on a pool thread, drops the previous connection
 * and with it the previous request, and opens a new one if the display is to stay on. Where the
 * library or the bus is missing, nothing is requested and no error reaches the caller.
 */
using System.Runtime.InteropServices;

namespace Spindrift.Desktop;

/// <summary>
/// Asks the desktop through its message bus not to darken the display. The request lasts as long as the connection is open.
/// </summary>
static unsafe partial class SessionBus
{
    const string Library = "libdbus-1.so.3", Saver = "org.freedesktop.ScreenSaver", Where = "/org/freedesktop/ScreenSaver";
    const int OfSession = 0, TypeOfText = 's', IteratorSize = 128;

    // Connecting takes too long for a frame, so requests run one after another on another thread.
    static Task s_work = Task.CompletedTask;
    /// <summary>
    /// Touched only by Ask, whose runs are chained and do not overlap, so it has no lock. 0 means
    /// no connection.
    /// </summary>
    static nint s_connection;

    internal static void KeepAwake(bool isAwake)
    {
        // Without an address the library would start a bus of its own.
        if (Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS") is not { Length: > 0 }) return;
        // ContinueWith also runs after a failed task, so one error does not stop later requests.
        s_work = s_work.ContinueWith(_ => Ask(isAwake), TaskScheduler.Default);
    }

    static void Ask(bool isAwake)
    {
        try
        {
            if (s_connection != 0)
            {
                // A private connection must be closed before its last reference is released.
                Close(s_connection);
                Release(s_connection);
                s_connection = 0;
            }
            if (!isAwake || (s_connection = Connect(OfSession, 0)) == 0) return;
            // By default the library ends the process when a bus connection obtained this way is
            // lost.
            SetEndsProgram(s_connection, 0);
            var call = NewCall(Saver, Where, Saver, "Inhibit");
            var arguments = stackalloc byte[IteratorSize];
            BeginArguments(call, arguments);
            Append(arguments, "Spindrift");
            Append(arguments, "A game is played");
            Send(s_connection, call, 0);
            // Send only queues the message; without this it could stay unsent, as nothing else
            // here drives the connection.
            Flush(s_connection);
            ReleaseMessage(call);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
        }
    }

    static void Append(byte* arguments, string text)
    {
        var bytes = Marshal.StringToCoTaskMemUTF8(text);
        // The library wants the address of the string pointer, not the pointer itself. It copies
        // the text, so the memory can be freed right after.
        AppendBasic(arguments, TypeOfText, &bytes);
        Marshal.FreeCoTaskMem(bytes);
    }

    [LibraryImport(Library, EntryPoint = "dbus_bus_get_private")]
    private static partial nint Connect(int bus, nint error);

    [LibraryImport(Library, EntryPoint = "dbus_connection_set_exit_on_disconnect")]
    private static partial void SetEndsProgram(nint connection, uint ends);

    [LibraryImport(Library, EntryPoint = "dbus_message_new_method_call", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint NewCall(string service, string path, string role, string method);

    [LibraryImport(Library, EntryPoint = "dbus_message_iter_init_append")]
    private static partial void BeginArguments(nint message, byte* arguments);

    [LibraryImport(Library, EntryPoint = "dbus_message_iter_append_basic")]
    private static partial uint AppendBasic(byte* arguments, int type, void* value);

    [LibraryImport(Library, EntryPoint = "dbus_connection_send")]
    private static partial uint Send(nint connection, nint message, nint serial);

    [LibraryImport(Library, EntryPoint = "dbus_connection_flush")]
    private static partial void Flush(nint connection);

    [LibraryImport(Library, EntryPoint = "dbus_message_unref")]
    private static partial void ReleaseMessage(nint message);

    [LibraryImport(Library, EntryPoint = "dbus_connection_close")]
    private static partial void Close(nint connection);

    [LibraryImport(Library, EntryPoint = "dbus_connection_unref")]
    private static partial void Release(nint connection);
}
