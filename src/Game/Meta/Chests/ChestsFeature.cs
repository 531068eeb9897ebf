namespace Spindrift.Meta;

/// <summary>The chests after a campaign run.</summary>
sealed class ChestsFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => [.. ChestScenes.All, ("small-effects", EffectScene.Build)];

    public override void Install() => Services.Add(new ChestHaul(Resolver.Need<IGlobalVariables>()));

    /// <summary>The game was closed over results or chests: it goes on as if the player had taken the free ones and left.</summary>
    public override void AfterLoads()
    {
        if (Resolver.Need<ChestHaul>() is not { IsOpen: true } haul) return;
        haul.OpenFreeChests();
        haul.Pay();
        Resolver.Need<IScenesLoaderController>().SetNextLevel();
    }

    /// <summary>Without a card collection the chests would be empty.</summary>
    public override void AddTo(LevelLayers level)
    {
        if (CardsManager.Instance != null) level.Screens.Add(Window());
    }

    internal static SceneObject Window() => new PickChestWindow(Resolver.Need<ChestHaul>()).In(Box.Fill());
}
