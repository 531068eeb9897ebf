namespace Spindrift.Framework;

/// <summary>What a widget holds to have itself animated; <see cref="NamedAnimations"/> is the usual one.</summary>
public abstract class AbstractAnimatableBehaviour : Component, IAnimatableBehaviour
{
    public abstract bool IsAnimationRunned { get; }

    public abstract void StartAnimation(string animationName);

    public abstract void StopAnimation(string animationName);

    public abstract void AddAnimationCallback(Action callback, string animationName);
}
