namespace Spindrift.Framework;

/// <summary>The view flies where its description says, and is destroyed there. One that has nowhere to go stays.</summary>
public sealed class ToDestinationRewardAnimationFactory : IContainerRewardAnimationFactory
{
    public IEnumerator Animate(ContainerRewardItemView item)
    {
        if (item.SceneNode.Live()?.Get<FlyingRewardDescriptionComponent>() is not { } description) yield break;
        if (FlyingRewardDestinationsContainer.Current?.GetDestination(description.destinationName) is null) yield break;
        yield return new ToDestinationTween().Init(description)
            .SetFactoryMethod(() => TakeOff(description.Object)).SetDisposeMethod(static view => view.Destroy())
            .Run(unscaled: true, skipSetActive: false);
    }

    /// <summary>Out of its slot, or it would pass behind its neighbours.</summary>
    static SceneObject TakeOff(SceneObject view) =>
        view.Box is null || view.IsDestroyed ? view : FlightLayer.Lift(view, FlightLayer.Object, asCopy: false);
}
