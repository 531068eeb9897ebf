using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>Pauses a game while the player has left its window, and releases the sound card when that lasts.</summary>
public sealed class Absence(Game game)
{
    /// <summary>The number of looks after which the sound card is released, so that a short absence does not stop it.</summary>
    public const int Short = 100;

    /// <summary>The number of looks since the player left.</summary>
    int _looks;

    /// <summary>Tells the game how its window is. Returns whether it has to wait for the player; one that loads never does.</summary>
    public bool Look(bool hasFocus, bool isMinimized, bool isLoading)
    {
        var (window, speakers) = (game.Devices.Window, game.Devices.Speakers);
        game.SetFocus(hasFocus);
        game.SetPaused(!isLoading && (isMinimized || !hasFocus && !window.RunsInBackground));
        if (game.IsPaused)
        {
            if (++_looks == Short) speakers.Rest(true);
        }
        else
        {
            if (_looks >= Short) speakers.Rest(false);
            _looks = 0;
        }
        return game.IsPaused;
    }
}
