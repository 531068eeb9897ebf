namespace Spindrift.PublisherSdk;

/// <summary>Takes a module's settings from the remote config. Whoever has one adds it to the locator as one of many.</summary>
public interface IRemoteConfigSettingsApplier
{
    void ApplyCurrentPlatformOverrides();
}
