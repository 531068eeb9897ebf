using System.Runtime.InteropServices;
using Raylib_cs;
using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>
/// Lets a second start of the game ask the running one to show its window, through a file in the data folder. The running game deletes the
/// file when it has done so.
/// </summary>
public sealed partial class Summons(string folder)
{
    const string Name = "running.call";
    const int AnyProcess = -1, Pause = 20;

    /// <summary>
    /// Milliseconds between two checks for the file, and those that a second start waits for an answer. A game that loads does not answer.
    /// </summary>
    const int Rest = 400, Patience = 5000;

    readonly string _call = Path.Combine(folder, Name);
    long _looked;

    /// <summary>
    /// Asks the running game to show its window. Returns false when it does not: it hangs, or another program uses the folder.
    /// </summary>
    public static bool Send(string folder)
    {
        var call = Path.Combine(folder, Name);
        try
        {
            // Windows only lets the program that the player has just started give the foreground to another.
            if (OperatingSystem.IsWindows()) AllowSetForegroundWindow(AnyProcess);
            File.WriteAllBytes(call, []);
            for (var left = Patience; left > 0; left -= Pause)
            {
                if (!File.Exists(call)) return true;
                Thread.Sleep(Pause);
            }
            File.Delete(call);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The folder cannot be written, so there is no way to ask.
        }
        return false;
    }

    /// <summary>Shows the window if another start has asked for it. Call it in every turn of the game loop, on the main thread.</summary>
    public void Answer()
    {
        if (Environment.TickCount64 - _looked < Rest) return;
        _looked = Environment.TickCount64;
        if (!File.Exists(_call)) return;
        if (Raylib.IsWindowMinimized()) Raylib.RestoreWindow();
        Raylib.SetWindowFocused();
        WholeFile.Discard(_call);
    }

    [LibraryImport("user32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AllowSetForegroundWindow(int process);
}
