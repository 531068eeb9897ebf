namespace Spindrift.Modes;

/// <summary>The Modes tab in the lobby's bar: locked until a mode is unlocked, and marked while one has something to offer.</summary>
public static class GameModesBarButton
{
    /// <summary>Marks are checked at this interval: in every time zone, each mode's day begins on a quarter of an hour.</summary>
    const long Quarter = 15 * TimeSpan.TicksPerMinute;

    internal static void AddTo(LobbyLayers lobby)
    {
        lobby.AddPage(LobbyTab.Modes, GameModesPopup.Build, WhyLocked);
        lobby.AddNotice(LobbyTab.Modes, GameModesList.AnyNotification)
            .Value(static () => InfiniteClock.UtcNow.Ticks / Quarter)
            .Currency(DuelEconomy.TicketKey)
            .Event(static show => DuelAdTicket.Changed += show, static show => DuelAdTicket.Changed -= show);
    }

    static string? WhyLocked()
    {
        if (GameModesList.AnyVisible()) return null;
        var runsLeft = int.MaxValue;
        foreach (var mode in GameModesList.All)
            if (mode.UnlockRuns - ModeUnlock.Runs is > 0 and var left) runsLeft = Math.Min(runsLeft, left);
        return runsLeft == int.MaxValue ? Loc.Get("tab_closed") : Loc.Format("tab_runs_left", runsLeft);
    }
}
