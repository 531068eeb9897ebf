namespace Spindrift.Framework;

/// <summary>A chest or a pack as a sequence of rewards sees it. Each routine plays an animation to its end.</summary>
public interface IContainerReward
{
    SceneObject? Container { get; }

    IEnumerator UI { get; }

    IEnumerator Appear { get; }

    IEnumerator Final { get; }

    void UICLose();

    void ClaimReward();
}
