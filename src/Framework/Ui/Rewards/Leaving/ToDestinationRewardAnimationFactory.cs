namespace Spindrift.Framework;

/// <summary>The view flies where its description says, and is destroyed there. One that has nowhere to go stays.</summary>
public sealed class ToDestinationRewardAnimationFactory : IContainerRewardAnimationFactory
{
    public IEnumerator Animate(ContainerRewardItemView item)
    {
        if (item.SceneNode.Live()?.Get<FlyingRewardDescriptionComponent>() is not { } description) yield break;
        if (FlyingRewardDestinationsContainer.Current?.GetDestination(description.destinationName) is null) yield break;
        yield return new ToDestinationTween().Init(description)
            .SetFactoryMethod(() => description.Object).SetDisposeMethod(static view => view.Destroy())
            .Run(unscaled: true, skipSetActive: false);
    }
}
