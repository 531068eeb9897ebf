namespace Spindrift.Framework;

/// <summary>One way for a claimed reward to leave. The routine ends when it is gone, and goes on while the game stands still.</summary>
public interface IContainerRewardAnimationFactory
{
    IEnumerator Animate(ContainerRewardItemView item);
}
