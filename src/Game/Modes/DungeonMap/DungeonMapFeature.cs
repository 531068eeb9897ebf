using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>Sets up the dungeon map: stages to choose from, a shop after each, a boss, and a chest.</summary>
sealed class DungeonMapFeature : Feature
{
    DungeonMapManager _manager = null!;

    public override IEnumerable<(string, Func<SceneObject>)> Gallery => [.. DungeonMapScenes.All, .. DungeonWidgetScenes.All];

    public override IEnumerable<RecordJoin> Joins => [RecordJoin.Of<DungeonMapSave>(DungeonMapProgress.PrefsKey, DungeonMapSave.Join)];

    public override void Declare(Scenes scenes)
    {
        WindowsList.Add<DungeonMapWindow>(DungeonMapWindow.Link);
        DungeonChoicePopup.Declare();
    }

    public override void Install() =>
        _manager = DungeonInstaller.InstallMap(Resolver.Need<ServerJsonParametersManager>(), Resolver.Need<AbstractGEManager>());

    public override IEnumerator Load() => _manager.LoadAsync();

    /// <summary>While the map is off, tickets and their shop belong to the staged dungeon.</summary>
    public override void AfterLoads()
    {
        if (!_manager.IsEnabled) return;
        var tickets = _manager.JoinTickets(TicketShopKind.Dungeon, DungeonMapWindow.Show);
        tickets.Ad = _manager.Tickets;
        tickets.Bought = (_, count, gems) => _manager.Tickets.RecordGemPurchase(count, gems);
    }

    public override void AddTo(LobbyLayers lobby) => lobby.AddStep(new DungeonMapLobbyScenario(_manager), LobbyTurn.Return);
}
