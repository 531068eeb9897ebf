using Spindrift.LiveOps;
using Spindrift.Modes;

namespace Spindrift.Tests;

/// <summary>
/// What opens by itself in the lobby. A game without tutorials holds back most of it, so a test that is about such a popup lets it in
/// with <see cref="Welcome"/>; the rest can be closed by tests that wait for something else.
/// </summary>
static class Uninvited
{
    /// <summary>All popups that are due open in this lobby and the next ones, one after the other.</summary>
    public static void Welcome()
    {
        Game.Shared<PopupRation>().Allowance = int.MaxValue;
        Resolver.Find<LobbyIdleScenario>()?.LookAgain();
    }

    public static bool Is(object? window) =>
        window is BattlePassEventStartPopup or SkyRaceStartPopup or DailyQuestsUnlockedScreen or DailyUnlockedPopup;

    /// <summary>Closes such a window as a player would, unless it is the one that the test waits for.</summary>
    public static void Close(Type? awaited = null)
    {
        var top = OpenPopups.Current.TopWindow;
        if ((Is(top) || top is BonusPopup) && awaited?.IsInstanceOfType(top) != true) top!.HideWindow();
    }

    /// <summary>For a loop that waits: closes them until the window is there.</summary>
    public static bool GiveWayTo<T>(Func<bool> isThere)
    {
        Close(typeof(T));
        return isThere();
    }
}
