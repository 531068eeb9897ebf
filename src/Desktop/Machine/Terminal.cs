using System.Runtime.InteropServices;

namespace Spindrift.Desktop;

/// <summary>
/// The terminal from which the program was started. There is none when it was started from a menu, an icon or a file manager.
/// </summary>
public static partial class Terminal
{
    const int ParentProcess = -1, HasOneAlready = 5;

    static bool s_isAttached;

    public static bool IsThere => OperatingSystem.IsWindows() ? s_isAttached : HasOne();

    /// <summary>
    /// Connects to the terminal. Call it before anything is written: on Windows a program with windows has no access to the terminal
    /// otherwise.
    /// </summary>
    public static void Attach() => s_isAttached = OperatingSystem.IsWindows()
        && (AttachConsole(ParentProcess) || Marshal.GetLastPInvokeError() == HasOneAlready);

    /// <summary>Whether the process belongs to a terminal, even if its output is redirected.</summary>
    static bool HasOne()
    {
        try
        {
            using var _ = File.OpenHandle("/dev/tty", FileMode.Open, FileAccess.Write);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    [LibraryImport("kernel32", SetLastError = true)]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);
}
