using Spindrift.Engine;

namespace Spindrift.Core;

public static class ApplicationHelper
{
    /// <summary>Such as "1.0.0".</summary>
    public static string Version => field ??= typeof(ApplicationHelper).Assembly.GetName().Version!.ToString(3);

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
