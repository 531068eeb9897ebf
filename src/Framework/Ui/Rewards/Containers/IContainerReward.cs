namespace Spindrift.Framework;

/// <summary>A chest or pack in a reward sequence. Each coroutine plays an animation to its end.</summary>
public interface IContainerReward
{
    SceneObject? Container { get; }

    IEnumerator UI { get; }

    IEnumerator Appear { get; }

    IEnumerator Final { get; }

    void UICLose();

    void ClaimReward();
}
