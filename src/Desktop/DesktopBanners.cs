using System.ComponentModel;
using System.Diagnostics;
using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>Shows notifications through a command of the system. Windows has none.</summary>
public static class DesktopBanners
{
    const string Script = "display notification (item 2 of argv) with title (item 1 of argv)";

    public static void Show(string title, string text)
    {
        if (OperatingSystem.IsWindows()) return;
        try
        {
            Process.Start(Command(OperatingSystem.IsMacOS(), title, text))?.Dispose();
        }
        catch (Exception e) when (e is Win32Exception or FileNotFoundException)
        {
            Log.Info($"This desktop shows no banners: {e.Message}");
        }
    }

    /// <summary>The texts are arguments after all options, so neither a shell nor a script interprets them.</summary>
    static ProcessStartInfo Command(bool isMac, string title, string text) => isMac
        ? new("osascript", ["-e", "on run argv", "-e", Script, "-e", "end run", "--", title, text])
        : new("notify-send", ["--app-name=Spindrift", "--", title, text]);
}
