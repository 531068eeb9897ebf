namespace Spindrift.Dormant;

/// <summary>Switches its object off unless the build allows one of these social networks, spelled exactly so.</summary>
public sealed class VisibleByAllowedNetworks : Component
{
    public string[] networks = [];

    protected override void Start()
    {
        if (!networks.Intersect(CustomBuildSettings.Instance.allowedSocials).Any()) Object.ActiveSelf = false;
    }
}
