namespace Spindrift.Framework;

/// <summary>
/// An animation with which a claimed reward disappears. The coroutine runs in unscaled time, and ends when the reward is gone.
/// </summary>
public interface IContainerRewardAnimationFactory
{
    IEnumerator Animate(ContainerRewardItemView item);
}
