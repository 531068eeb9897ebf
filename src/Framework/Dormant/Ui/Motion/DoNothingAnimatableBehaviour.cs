namespace Spindrift.Dormant;

/// <summary>Plays no animation. It never calls back, so callers wait for their time limit.</summary>
public sealed class DoNothingAnimatableBehaviour : AbstractAnimatableBehaviour
{
    public override bool IsAnimationRunned => false;

    public override void StartAnimation(string animationName) { }

    public override void StopAnimation(string animationName) { }

    public override void AddAnimationCallback(Action callback, string animationName) { }
}
