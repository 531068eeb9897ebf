namespace Spindrift.Framework;

/// <summary>Plays animations by name, whatever stands behind them. The empty name is the default animation, where there is one.</summary>
public interface IAnimatableBehaviour
{
    bool IsAnimationRunned { get; }

    void StartAnimation(string animationName);

    void StopAnimation(string animationName);

    /// <summary>For the next end of that animation. Add it before the start: an animation may be over at once.</summary>
    void AddAnimationCallback(Action callback, string animationName);
}
