using Spindrift.LiveOps;
using Spindrift.Modes;

namespace Spindrift.Tests;

/// <summary>What opens by itself in the lobby and holds up its queue, for tests that wait for something else.</summary>
static class Uninvited
{
    public static bool Is(object? window) =>
        window is BattlePassEventStartPopup or SkyRaceStartPopup or DailyQuestsUnlockedScreen or DailyUnlockedPopup;

    /// <summary>Closes such a window as a player would, unless it is the one that the test waits for.</summary>
    public static void Close(Type? awaited = null)
    {
        var top = OpenPopups.Current.TopWindow;
        if (Is(top) && awaited?.IsInstanceOfType(top) != true) top!.HideWindow();
    }

    /// <summary>For a loop that waits: closes them until the window is there.</summary>
    public static bool GiveWayTo<T>(Func<bool> isThere)
    {
        Close(typeof(T));
        return isThere();
    }
}
