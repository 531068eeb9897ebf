namespace Spindrift.Framework;

/// <summary>Feedback for correct or wrong actions of the player. This base class shows nothing.</summary>
public class ActionReaction : Component
{
    public const string SHOW_TRIGGER = "show", HIDE_TRIGGER = "hide";

    public bool needHide;
    public float delay;

    protected bool isReactionAvailable = true;

    public virtual void SetReactionAvailability(bool availability) => isReactionAvailable = availability;

    public virtual void Show(Action? callback = null) { }

    public virtual void Hide() => Object.Live()?.ActiveSelf = false;

    /// <summary>Hides the feedback after its own <see cref="delay"/>, ignoring the given time.</summary>
    public IEnumerator DelayedHide(float time)
    {
        yield return Wait.Seconds(delay);
        Hide();
    }
}

public sealed class HotSpotActionReaction : ActionReaction
{
    public event Action? onHotSpotDragCompleted;

    public override void Show(Action? callback = null) => Events.Tell(onHotSpotDragCompleted);
}
