/*
 * Connects the daily modes' popups, lobby steps and gallery scenes to the game. Declare announces
 * the popup factories, AfterLoads links the duel tickets to the duel window, and the AddTo methods
 * fill a level or a lobby. The infinite mode's factory is added unconditionally, while the steps
 * and the other factories need a manager that is found and enabled.
 */
using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>Sets up the lobby screens of the daily modes, and the popup that shows any mode's reward.</summary>
sealed class DailyScreensFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => DailyScenes.All;

    public override void Declare(Scenes scenes)
    {
        InfinitePopupFactory.Declare();
        TimeAttackPopupFactory.Declare();
        DuelTablePopupFactory.Declare();
    }

    public override void AfterLoads()
    {
        if (Resolver.Find<DuelTable>() is not { IsEnabled: true } duels) return;
        TicketMode.Of(TicketShopKind.Duel).Restocked = Open;
        TicketAccessPopup.AddDestination(TicketAccessPopup.Destination.Duel, () => duels.IsUnlocked, Open);

        static void Open() => DailyLook.Duel.ShowMain();
    }

    /// <summary>
    /// A level needs this factory too: without one, InfiniteRewardPopup.Show displays nothing and
    /// only reports that it has closed.
    /// </summary>
    public override void AddTo(LevelLayers level) => level.Root.Add(new InfinitePopupFactory(inLobby: false));

    public override void AddTo(LobbyLayers lobby)
    {
        lobby.Windows.Add(new InfinitePopupFactory());
        if (Resolver.Find<InfiniteManager>() is { IsEnabled: true } infinite)
            lobby.AddStep(new InfiniteLobbyScenario(infinite, lobby.Idle), LobbyTurn.Return);
        if (Resolver.Find<TimeAttackManager>() is { IsEnabled: true } timed)
        {
            lobby.Windows.Add(new TimeAttackPopupFactory());
            lobby.AddStep(new TimeAttackLobbyScenario(timed, lobby.Idle), LobbyTurn.Return);
        }
        // This return skips all that follows, so anything not about duels belongs above it.
        if (Resolver.Find<DuelTable>() is not { IsEnabled: true } duels) return;
        lobby.Windows.Add(new DuelTablePopupFactory());
        lobby.AddStep(new DuelTableLobbyScenario(duels, lobby.Idle), LobbyTurn.Return);
        // The step above is queued even while duels are locked, but the view depends on the state
        // at this moment.
        if (duels.IsUnlocked) DuelLobbyView.AddTo(lobby);
    }
}
