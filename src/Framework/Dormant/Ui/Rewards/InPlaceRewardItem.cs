namespace Spindrift.Dormant;

/// <summary>A reward that is celebrated where a screen has laid it out, without a container.</summary>
public interface IInPlaceReward
{
    bool IsAnimationRunning { get; }

    IEnumerator InPlacePrepareAnimation();

    /// <param name="delay">Real seconds.</param>
    IEnumerator InPlaceRewardAnimation(float delay);

    /// <summary>With its object.</summary>
    void Destroy();

    void Reparent(SceneObject inPlaceRewardParent);
}

/// <summary>One whose animations are called "prepare" and "reward".</summary>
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
