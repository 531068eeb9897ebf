using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;

namespace Spindrift.Desktop;

/// <summary>Tells the player why there is no game: in the terminal, and where there is none in a box of the system's.</summary>
public static partial class Notice
{
    const string Title = "Spindrift", Script = "display alert (item 1 of argv) message (item 2 of argv) as critical";

    const uint WarningInFront = 0x10030;

    /// <summary>Also hears every notice.</summary>
    public static event Action<string>? Told;

    public static void Tell(string text)
    {
        Told?.Invoke(text);
        Print(text);
        if (!Terminal.IsThere) Show(text);
    }

    /// <summary>In the terminal alone.</summary>
    public static void Print(string text)
    {
        try
        {
            Console.Error.WriteLine(text);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The terminal has been closed.
        }
    }

    /// <summary>On Windows it waits until the player has read it. Elsewhere the box stays when the program has ended.</summary>
    static void Show(string text)
    {
        if (OperatingSystem.IsWindows()) _ = MessageBox(0, text, Title, WarningInFront);
        else _ = Commands(text).Any(TryStart);
    }

    /// <summary>What desktops have for it, the best first. The text is an argument: neither a shell nor a script reads it.</summary>
    static ProcessStartInfo[] Commands(string text) => OperatingSystem.IsMacOS()
        ? [new("osascript", ["-e", "on run argv", "-e", Script, "-e", "end run", "--", Title, text])]
        :
        [
            new("zenity", ["--error", "--no-markup", $"--title={Title}", $"--text={text}"]),
            new("kdialog", ["--title", Title, "--error", text]),
            new("xmessage", ["-center", "-title", Title, "-buttons", "OK", LongLine().Replace(text, "$1\n")]),
            new("notify-send", [$"--app-name={Title}", "--", Title, text]),
        ];

    static bool TryStart(ProcessStartInfo command)
    {
        try
        {
            using var box = Process.Start(command);
            return true;
        }
        catch (Exception e) when (e is Win32Exception or FileNotFoundException)
        {
            return false;
        }
    }

    /// <summary>For the one box that breaks no lines itself.</summary>
    [GeneratedRegex("(.{60,80}) ")]
    private static partial Regex LongLine();

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string caption, uint type);
}
