namespace Spindrift.Framework;

/// <summary>Plays animations by name. The empty name stands for the default animation, if there is one.</summary>
public interface IAnimatableBehaviour
{
    bool IsAnimationRunned { get; }

    void StartAnimation(string animationName);

    void StopAnimation(string animationName);

    /// <summary>Adds a callback for the next end of an animation. Add it before the start, since the animation may end at once.</summary>
    void AddAnimationCallback(Action callback, string animationName);
}
