namespace Spindrift.Framework;

/// <summary>Says of a reward's view where it flies, and how.</summary>
public sealed class FlyingRewardDescriptionComponent : Component
{
    public string destinationName = "", presetName = FlightPresets.Hud;

    /// <summary>Copies fly, and the view stays. Otherwise it flies itself, alone, and is gone afterwards.</summary>
    public bool clone;

    /// <summary>So many batches.</summary>
    public int amount = 1;
}
