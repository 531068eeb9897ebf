namespace Spindrift.Dormant;

/// <summary>Runs the animator on its object from start to stop, whatever the animation's name.</summary>
public sealed class OneAnimationAnimatableBehaviour : CallingBackAnimatable
{
    Animator? Animator => field ??= Object.Get<Animator>();

    public override void StartAnimation(string animationName)
    {
        if (Animator is { } animator) IsRunning = animator.Enabled = true;
        else StopAnimation(animationName);
    }

    public override void StopAnimation(string animationName)
    {
        Animator?.Enabled = false;
        IsRunning = false;
        Answer();
    }
}
