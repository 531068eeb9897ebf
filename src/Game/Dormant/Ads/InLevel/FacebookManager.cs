namespace Spindrift.Dormant;

/// <summary>Placeholder for a service whose library is not part of this build.</summary>
public sealed class FacebookManager : Component
{
    public void InitCallback() { }
}
