using Spindrift.Engine;

namespace Spindrift.Core;

public static class ApplicationHelper
{
    /// <summary>The version of the game, such as "1.0.0".</summary>
    public static string Version => field ??= typeof(ApplicationHelper).Assembly.GetName().Version!.ToString(3);

    /// <summary>The platform's name for servers and documents: "linux", "mac", "windows", "android" or "ios".</summary>
    public static string PlatformName =>
        Game.Current.Devices.Machine.Platform is not RuntimePlatform.IPhone and var other ? other.ToString().ToLowerInvariant() : "ios";

    /// <summary>Ends the game after this frame, and saves all changes. Any thread may call it.</summary>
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
