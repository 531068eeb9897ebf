namespace Spindrift.Framework;

/// <summary>What lets rewards fly, and what holds their counters still meanwhile.</summary>
public sealed class RewardsFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
    [
        ("chest-1", static () => ChestScene.Build(1)),
        ("chest-3", static () => ChestScene.Build(3)),
        ("chest-6", static () => ChestScene.Build(6)),
        ("rewards", RewardScenes.Flights),
    ];

    public override void Init()
    {
        Services.Add(FlightPresets.Create());
        Services.Add(new FlyingRewardDestinationsContainer());
        Services.Add(new ImmortalToDestinationTween());
    }

    public override void AfterPlayer()
    {
        var resources = Resolver.Need<BaseResourcesController>();
        var freezer = new UIResourceFreezer(resources.Resources.Select(model => new GemResourceRepresentation(resources, model.Name)));
        Services.Add<IUIFreezeResourceController>(freezer);
        Services.Add<IRewardTargets>(new RewardTargets(freezer));
        Services.Add<IVFXSystem>(FlyingCurrency.Create());
    }
}
