namespace Spindrift.Dormant;

/// <summary>A reward that is celebrated at its place on a screen, without a container.</summary>
public interface IInPlaceReward
{
    bool IsAnimationRunning { get; }

    IEnumerator InPlacePrepareAnimation();

    /// <param name="delay">The delay in real seconds.</param>
    IEnumerator InPlaceRewardAnimation(float delay);

    /// <summary>Destroys the reward and its object.</summary>
    void Destroy();

    void Reparent(SceneObject inPlaceRewardParent);
}

/// <summary>A reward with animations named "prepare" and "reward".</summary>
public sealed class InPlaceRewardItem : Component, IInPlaceReward
{
    public AbstractAnimatableBehaviour? animatable;

    public bool IsAnimationRunning { get; private set; }

    public IEnumerator InPlacePrepareAnimation() => Play("prepare", 0);

    public IEnumerator InPlaceRewardAnimation(float delay) => Play("reward", delay);

    public void Reparent(SceneObject inPlaceRewardParent) => FlightLayer.Lift(Object, inPlaceRewardParent, asCopy: false);

    void IInPlaceReward.Destroy() => Object.Live()?.Destroy();

    IEnumerator Play(string name, float delay)
    {
        IsAnimationRunning = true;
        try
        {
            if (delay > 0) yield return Wait.RealSeconds(delay);
            yield return animatable.PlayUntilStill(name);
        }
        finally
        {
            IsAnimationRunning = false;
        }
    }
}
