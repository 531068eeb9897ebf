namespace Spindrift.Dormant;

/// <summary>Switches its object off where the game has no use for it.</summary>
public sealed class DisableOnPlatform : Component
{
    public RuntimePlatform[] platformsToDisableOn = [];

    protected override void Start()
    {
        if (platformsToDisableOn.Contains(Game.Devices.Machine.Platform)) Object.ActiveSelf = false;
    }
}
