namespace Spindrift.Dormant;

/// <summary>Lets a clip set off other animators.</summary>
public sealed class AnimationStarter : Component
{
    public Animator[] dstAnimators = [];

    /// <summary>The number says which animator, the text which trigger.</summary>
    public void onSomeAnimEvent(AnimationEvent animationEvent) => dstAnimators[animationEvent.Number].SetTrigger(animationEvent.Text);
}
