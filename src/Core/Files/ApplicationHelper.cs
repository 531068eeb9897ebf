using Spindrift.Engine;

namespace Spindrift.Core;

public static class ApplicationHelper
{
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
