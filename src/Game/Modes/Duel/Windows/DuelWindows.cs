using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>
/// Shows the search and the result. After a duel nothing is left behind them, so the player goes to the lobby when the last has closed or
/// could not be shown, unless another duel follows.
/// </summary>
sealed class DuelWindows : Component, ISceneComponent
{
    int _showing;

    internal static void Show(PathAndBundleNamePair link)
    {
        if (S.DI<DuelWindows>() is { } inDuel) inDuel.Run(inDuel.ShowAndLeave(link));
        else S.DI<IWindowsManager>()?.ShowWindow(link);
    }

    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(DuelWindows), this);

    IEnumerator ShowAndLeave(PathAndBundleNamePair link)
    {
        _showing++;
        if (S.DI<IWindowsManager>() is { } windows) yield return Run(windows.ShowWindowAsync(link));
        if (--_showing > 0) yield break;

        // If another scene is loading, it ends this one and this routine.
        while (!Resolver.Need<IInGameEntry>().CanEnterInGame) yield return null;
        Resolver.Find<DuelTable>()?.ReturnToWindowPending = !TicketAccessPopup.IsAwaited;
        ModeExit.LeaveToLobby();
    }
}
