namespace Spindrift.Dormant;

/// <summary>Keeps the place of a service whose library this build does not have.</summary>
public sealed class FacebookManager : Component
{
    public void InitCallback() { }
}
