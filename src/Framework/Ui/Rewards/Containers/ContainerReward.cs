/*
 * Turns animation names into the steps of a reward sequence. UI, Appear and Final return
 * coroutines that the caller must run, while UICLose starts its animation and returns at once.
 */
namespace Spindrift.Framework;

/// <summary>A reward container that plays its animations by name. An empty name is skipped.</summary>
public sealed class ContainerReward : Component, IContainerReward
{
    public SceneObject? container;
    public AbstractAnimatableBehaviour? animatable;
    public string uiAnimationName = "ui", uiCloseAnimationName = "uiClose", appearAnimationName = "appear", finalAnimationName = "final";
    public Action? claimRewardCallback;

    public SceneObject? Container => container;

    /// <summary>
    /// Each read calls PlayUntilStill again, so read it once per step.
    /// </summary>
    public IEnumerator UI => animatable.PlayUntilStill(uiAnimationName);

    public IEnumerator Appear => animatable.PlayUntilStill(appearAnimationName);

    public IEnumerator Final => animatable.PlayUntilStill(finalAnimationName);

    public void UICLose()
    {
        if (!string.IsNullOrEmpty(uiCloseAnimationName)) animatable.Live()?.StartAnimation(uiCloseAnimationName);
    }

    /// <summary>
    /// Does nothing if no callback was set.
    /// </summary>
    public void ClaimReward() => claimRewardCallback?.Invoke();
}
