namespace Spindrift.Meta;

/// <summary>Adds the chests after a campaign run.</summary>
sealed class ChestsFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => [.. ChestScenes.All, ("small-effects", EffectScene.Build)];

    public override void Install() => Services.Add(new ChestHaul(Resolver.Need<IGlobalVariables>()));

    /// <summary>If the game was closed during the results or chests of a run, opens its free chests and credits everything.</summary>
    public override void AfterLoads()
    {
        if (Resolver.Need<ChestHaul>() is not { IsOpen: true } haul) return;
        haul.OpenFreeChests();
        haul.Pay();
        Resolver.Need<IScenesLoaderController>().SetNextLevel();
    }

    /// <summary>Adds the chest window, unless there is no card collection, as the chests would then be empty.</summary>
    public override void AddTo(LevelLayers level)
    {
        if (CardsManager.Instance != null) level.Screens.Add(Window());
    }

    internal static SceneObject Window() => new PickChestWindow(Resolver.Need<ChestHaul>()).In(Box.Fill());
}
