using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;

namespace Spindrift.Desktop;

/// <summary>Tells the player why the game cannot start: in the terminal or, without one, in a message box of the system.</summary>
public static partial class Notice
{
    const string Title = "Spindrift", Script = "display alert (item 1 of argv) message (item 2 of argv) as critical";

    const uint WarningInFront = 0x10030;

    /// <summary>Raised for every notice, with its text.</summary>
    public static event Action<string>? Told;

    public static void Tell(string text)
    {
        Told?.Invoke(text);
        Print(text);
        if (!Terminal.IsThere) Show(text);
    }

    /// <summary>Writes a text to the terminal only.</summary>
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

    /// <summary>
    /// Shows a message box. On Windows it waits until the player has closed it; elsewhere the box stays open after the program has ended.
    /// </summary>
    static void Show(string text)
    {
        if (OperatingSystem.IsWindows()) _ = MessageBox(0, text, Title, WarningInFront);
        else _ = Commands(text).Any(TryStart);
    }

    /// <summary>
    /// The commands that can show a message, the best first. The text is an argument that neither a shell nor a script interprets.
    /// </summary>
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
        // The box stays open, and whoever reads the program's output to its end must not wait for that.
        command.RedirectStandardOutput = command.RedirectStandardError = true;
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

    /// <summary>Finds the places for line breaks, for the one message box that does not wrap its text.</summary>
    [GeneratedRegex("(.{60,80}) ")]
    private static partial Regex LongLine();

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string caption, uint type);
}
