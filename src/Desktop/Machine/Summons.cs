using System.Runtime.InteropServices;
using Raylib_cs;
using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>
/// A second start of the game asks the first one to show its window, by a file in the folder that both want. The first one takes the
/// file away when it has done so.
/// </summary>
public sealed partial class Summons(string folder)
{
    const string Name = "running.call";
    const int AnyProcess = -1, Pause = 20;

    /// <summary>Milliseconds between two looks at the folder, and those that a second start waits for an answer.</summary>
    const int Rest = 400, Patience = 2000;

    readonly string _call = Path.Combine(folder, Name);
    long _looked;

    /// <summary>False when no game shows itself: it hangs, or something else has the folder.</summary>
    public static bool Send(string folder)
    {
        var call = Path.Combine(folder, Name);
        try
        {
            // Only a program that the player has just started may pass the front on.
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
            // Nobody can be asked.
        }
        return false;
    }

    /// <summary>To be called at every turn of the game. Main thread.</summary>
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
