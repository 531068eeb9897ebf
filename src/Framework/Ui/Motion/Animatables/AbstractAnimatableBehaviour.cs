namespace Spindrift.Framework;

/// <summary>Plays the animations of a widget. <see cref="NamedAnimations"/> is the usual implementation.</summary>
public abstract class AbstractAnimatableBehaviour : Component, IAnimatableBehaviour
{
    public abstract bool IsAnimationRunned { get; }

    public abstract void StartAnimation(string animationName);

    public abstract void StopAnimation(string animationName);

    public abstract void AddAnimationCallback(Action callback, string animationName);
}
