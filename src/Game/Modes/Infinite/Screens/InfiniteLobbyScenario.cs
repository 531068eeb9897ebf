namespace Spindrift.Modes;

public sealed class InfiniteLobbyScenario(InfiniteManager manager, LobbyIdleScenario queue)
    : DailyRunLobbyScenario(manager, DailyLook.Infinite, queue)
{
    protected override bool IsWindowOpen => InfiniteWindow.Current != null;

    protected override void OpenUnlocked(Action<UIDisplayWindow?> shown) =>
        Resolver.Need<InfinitePopupFactory>().ShowWindow(InfinitePopups.Unlocked, shown);
}
