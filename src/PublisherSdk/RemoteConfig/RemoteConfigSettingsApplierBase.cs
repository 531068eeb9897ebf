namespace Spindrift.PublisherSdk;

/// <summary>Base for modules whose settings the publisher can change remotely. It runs whenever the values may have changed.</summary>
public abstract class RemoteConfigSettingsApplierBase : IRemoteConfigSettingsApplier
{
    public void ApplyCurrentPlatformOverrides()
    {
        if (Orbisk.ServiceLocator.Resolve<IRemoteConfig>() is { } remoteConfig) ApplyOverrides(remoteConfig);
    }

    protected abstract void ApplyOverrides(IRemoteConfig remoteConfig);
}

static class RemoteConfigSettingsApplierRunner
{
    public static void ApplyAll()
    {
        if (!Orbisk.ServiceLocator.IsBound<IRemoteConfigSettingsApplier>()) return;
        foreach (var applier in Orbisk.ServiceLocator.ResolveMany<IRemoteConfigSettingsApplier>())
        {
            try
            {
                applier.ApplyCurrentPlatformOverrides();
            }
            catch (Exception e)
            {
                Orbisk.Logger.LogError($"[RemoteConfigSettingsApplier] ApplyCurrentPlatformOverrides failed: {e}");
            }
        }
    }
}
