using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>Sets up the staged dungeon, with a choice of two routes and a guardian. It is used only while the dungeon map is off.</summary>
sealed class DungeonFeature : Feature
{
    DungeonManager _manager = null!;

    public override IEnumerable<(string, Func<SceneObject>)> Gallery => DungeonScenes.All;

    public override IEnumerable<RecordJoin> Joins => [RecordJoin.Of<DungeonState>(DungeonProgress.PrefsKey, DungeonState.Join)];

    public override void Declare(Scenes scenes)
    {
        WindowsList.Add<DungeonWindow>(DungeonWindow.Link);
        DungeonChoicePopup.Declare();
    }

    public override void Install() =>
        _manager = DungeonInstaller.Install(Resolver.Need<ServerJsonParametersManager>(), Resolver.Need<AbstractGEManager>());

    public override IEnumerator Load() => _manager.LoadAsync();

    public override void AfterLoads()
    {
        if (_manager.IsEnabled && !DungeonGameMode.IsMap) _manager.JoinTickets(TicketShopKind.Dungeon, DungeonWindow.Show);
    }

    public override void AddTo(LobbyLayers lobby)
    {
        _manager.EndAbandonedRun();
        lobby.AddStep(new DungeonLobbyScenario(_manager), LobbyTurn.Return);
    }
}
