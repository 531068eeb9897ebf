namespace Spindrift.Framework;

/// <summary>Specifies where and how a reward's view flies.</summary>
public sealed class FlyingRewardDescriptionComponent : Component
{
    public string destinationName = "", presetName = FlightPresets.Hud;

    /// <summary>Whether copies fly and the view stays. Otherwise the view itself flies, once, and disappears.</summary>
    public bool clone;

    /// <summary>The number of batches.</summary>
    public int amount = 1;
}
