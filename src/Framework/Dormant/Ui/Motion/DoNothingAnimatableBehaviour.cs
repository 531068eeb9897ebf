namespace Spindrift.Dormant;

/// <summary>For where no animation is wanted. It never calls back: whoever waits, waits out their limit.</summary>
public sealed class DoNothingAnimatableBehaviour : AbstractAnimatableBehaviour
{
    public override bool IsAnimationRunned => false;

    public override void StartAnimation(string animationName) { }

    public override void StopAnimation(string animationName) { }

    public override void AddAnimationCallback(Action callback, string animationName) { }
}
