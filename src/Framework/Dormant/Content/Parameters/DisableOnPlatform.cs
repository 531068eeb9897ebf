namespace Spindrift.Dormant;

/// <summary>Deactivates its object on platforms that do not need it.</summary>
public sealed class DisableOnPlatform : Component
{
    public RuntimePlatform[] platformsToDisableOn = [];

    protected override void Start()
    {
        if (platformsToDisableOn.Contains(Game.Devices.Machine.Platform)) Object.ActiveSelf = false;
    }
}
