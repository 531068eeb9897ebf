namespace Spindrift.Meta;

/// <summary>The chests after a campaign run.</summary>
sealed class ChestsFeature : Feature
{
    public override void Install() => Services.Add(new ChestHaul(Resolver.Need<IGlobalVariables>()));

    /// <summary>The game was closed over open chests: it goes on as if the player had.</summary>
    public override void AfterLoads()
    {
        if (Resolver.Need<ChestHaul>() is not { IsOpen: true } haul) return;
        haul.Pay();
        Resolver.Need<IScenesLoaderController>().SetNextLevel();
    }
}
