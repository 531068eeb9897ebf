/*
 * Registers the services behind reward flights in two stages. Init adds the presets, the
 * destinations container and the flight runner; AfterPlayer needs the resources controller, from
 * which it builds one freezer that the reward targets share and whose AllFrozen event makes the
 * currency flights leave the counters.
 */
namespace Spindrift.Framework;

/// <summary>Sets up flying rewards, and freezes their counters during the flight.</summary>
public sealed class RewardsFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => [("rewards", RewardScenes.Flights)];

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
        var flights = FlyingCurrency.Create();
        freezer.AllFrozen += flights.LeaveCounters;
        Services.Add<IVFXSystem>(flights);
    }
}
