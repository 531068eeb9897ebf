namespace Spindrift.Framework;

/// <summary>Flies a claimed reward to the destination in its description, and destroys it there. Without a destination it stays.</summary>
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

    /// <summary>Moves the view out of its slot, so that it does not pass behind its neighbours.</summary>
    static SceneObject TakeOff(SceneObject view) =>
        view.Box is null || view.IsDestroyed ? view : FlightLayer.Lift(view, FlightLayer.Object, asCopy: false);
}
