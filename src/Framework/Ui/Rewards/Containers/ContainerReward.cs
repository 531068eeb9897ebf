namespace Spindrift.Framework;

/// <summary>A container whose animations go by name. One with an empty name takes no time.</summary>
public sealed class ContainerReward : Component, IContainerReward
{
    public SceneObject? container;
    public AbstractAnimatableBehaviour? animatable;
    public string uiAnimationName = "ui", uiCloseAnimationName = "uiClose", appearAnimationName = "appear", finalAnimationName = "final";
    public Action? claimRewardCallback;

    public SceneObject? Container => container;

    public IEnumerator UI => animatable.PlayUntilStill(uiAnimationName);

    public IEnumerator Appear => animatable.PlayUntilStill(appearAnimationName);

    public IEnumerator Final => animatable.PlayUntilStill(finalAnimationName);

    public void UICLose()
    {
        if (!string.IsNullOrEmpty(uiCloseAnimationName)) animatable.Live()?.StartAnimation(uiCloseAnimationName);
    }

    public void ClaimReward() => claimRewardCallback?.Invoke();
}
