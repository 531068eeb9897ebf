using Spindrift.App;

namespace Spindrift.Tests;

/// <summary>For tests of rules that need a purse and a save, but no scene.</summary>
static class PlayerAlone
{
    /// <summary>Starts only the features that keep the player's data.</summary>
    public static IGlobalVariables Load(TestGame game)
    {
        Resolver.D ??= new DIResolver();
        string[] needed = ["EntityModelFeature", "GameDataFeature", "PlayerFeature"];
        Features.Declare(FeatureList.All().Where(feature => needed.Contains(feature.GetType().Name)));
        var loader = Services.Add(new Loader());
        var start = loader.Run(Start());
        game.Until(() => start.IsDone);
        return Resolver.Need<IGlobalVariables>();

        IEnumerator Start()
        {
            yield return loader.init();
            yield return loader.load();
        }
    }
}
