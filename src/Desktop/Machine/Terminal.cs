using System.Runtime.InteropServices;

namespace Spindrift.Desktop;

/// <summary>The terminal that the program was started from. There is none behind a menu, an icon or a file manager.</summary>
public static partial class Terminal
{
    const int ParentProcess = -1, HasOneAlready = 5;

    static bool s_isAttached;

    public static bool IsThere => OperatingSystem.IsWindows() ? s_isAttached : HasOne();

    /// <summary>
    /// To be called before anything is written: on Windows a program with a window of its own has to ask for the terminal.
    /// </summary>
    public static void Attach() => s_isAttached = OperatingSystem.IsWindows()
        && (AttachConsole(ParentProcess) || Marshal.GetLastPInvokeError() == HasOneAlready);

    /// <summary>Wherever the output goes, the terminal that the program belongs to has this name.</summary>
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
