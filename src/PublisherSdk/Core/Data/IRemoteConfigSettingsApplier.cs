namespace Spindrift.PublisherSdk;

/// <summary>Applies remote config values to a module's settings. Add implementations to the locator with AddInstance.</summary>
public interface IRemoteConfigSettingsApplier
{
    void ApplyCurrentPlatformOverrides();
}
