/*
 * Switches the objects on, and has a timer call StopAnimation after animationTime to switch them
 * off and call the name's callback.
 */
namespace Spindrift.Dormant;

/// <summary>Shows some objects for a short time, whatever the animation's name.</summary>
public sealed class DelayAnimatableBehaviour : CallingBackAnimatable
{
    public float animationTime = 0.2f;
    public OnOffObjects animationObjects = new();
    public bool ignoreTimeScale;

    protected override bool TellsNamesApart => true;

    public override void StartAnimation(string animationName)
    {
        IsRunning = true;
        animationObjects.On();
        Object.Later(animationTime, () => StopAnimation(animationName)).Unscaled(ignoreTimeScale);
    }

    public override void StopAnimation(string animationName)
    {
        animationObjects.Off();
        // Cleared before the callback, which may start the next animation and set it again.
        IsRunning = false;
        Answer(animationName);
    }
}
