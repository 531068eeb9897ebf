namespace Spindrift.Dormant;

/// <summary>Hides its object unless the build allows one of these social networks. Names must match exactly.</summary>
public sealed class VisibleByAllowedNetworks : Component
{
    public string[] networks = [];

    protected override void Start()
    {
        if (!networks.Intersect(CustomBuildSettings.Instance.allowedSocials).Any()) Object.ActiveSelf = false;
    }
}
