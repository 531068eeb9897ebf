using Spindrift.Engine;

namespace Spindrift.Core;

public static class ApplicationHelper
{
    /// <summary>Such as "1.0.0".</summary>
    public static string Version => field ??= typeof(ApplicationHelper).Assembly.GetName().Version!.ToString(3);

    /// <summary>Ends the game after this frame, from any thread. The preferences are saved at once.</summary>
    public static void Quit()
    {
        var game = Game.Current;
        if (!game.MainThread.IsHere)
        {
            game.MainThread.Post(Quit);
            return;
        }
        Preferences.Save();
        game.Devices.Window.Close();
    }
}
