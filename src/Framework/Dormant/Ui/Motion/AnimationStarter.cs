namespace Spindrift.Dormant;

/// <summary>Lets an animation clip start other animators.</summary>
public sealed class AnimationStarter : Component
{
    public Animator[] dstAnimators = [];

    /// <summary>Sets a trigger: the event's number is the animator's index, its text the trigger.</summary>
    public void onSomeAnimEvent(AnimationEvent animationEvent) => dstAnimators[animationEvent.Number].SetTrigger(animationEvent.Text);
}
