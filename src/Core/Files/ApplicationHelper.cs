using Spindrift.Engine;

namespace Spindrift.Core;

public static class ApplicationHelper
{
    /// <summary>Such as "1.0.0".</summary>
    public static string Version => field ??= typeof(ApplicationHelper).Assembly.GetName().Version!.ToString(3);

    /// <summary>As servers and documents call it: "linux", "mac", "windows", "android" or "ios".</summary>
    public static string PlatformName =>
        Game.Current.Devices.Machine.Platform is not RuntimePlatform.IPhone and var other ? other.ToString().ToLowerInvariant() : "ios";

    /// <summary>Ends the game after this frame, from any thread. What has changed is saved as it ends.</summary>
    public static void Quit()
    {
        var game = Game.Current;
        if (!game.MainThread.IsHere)
        {
            game.MainThread.Post(Quit);
            return;
        }
        game.Devices.Window.Close();
    }
}
