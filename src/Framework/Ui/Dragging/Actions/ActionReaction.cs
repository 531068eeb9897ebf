using System.Collections;

namespace Spindrift.Framework;

/// <summary>What the player is shown after acting well or badly. This one shows nothing.</summary>
public class ActionReaction : Component
{
    public const string SHOW_TRIGGER = "show", HIDE_TRIGGER = "hide";

    public bool needHide;
    public float delay;

    protected bool isReactionAvailable = true;

    public virtual void SetReactionAvailability(bool availability) => isReactionAvailable = availability;

    public virtual void Show(Action? callback = null) { }

    public virtual void Hide() => Object.Live()?.ActiveSelf = false;

    /// <summary>Waits its own <see cref="delay"/>, whatever time is given.</summary>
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
