namespace Spindrift.Dormant;

/// <summary>Lets the animator on its object run from the start to the stop, whatever the name.</summary>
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
