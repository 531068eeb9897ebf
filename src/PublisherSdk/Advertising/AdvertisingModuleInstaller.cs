namespace Spindrift.PublisherSdk;

/// <summary>Installs the SDK's ads, whichever mediators serve them. Without a mediator no ad is ever available.</summary>
public sealed class AdvertisingModuleInstaller : AbstractModuleInstaller
{
    public override ModuleType Module => ModuleType.Advertising;

    public override IEnumerator Initialize()
    {
        if (ServiceLocator.Resolve<AdvertisingManager>() is { } manager) yield return manager.Initialize();
        IsInitialized = true;
    }

    protected override bool IsModuleNeedToBeInstalled() => CoreSettings.IsAdvertisingEnabled;

    protected override void InstallModule()
    {
        var manager = new AdvertisingManager();
        ServiceLocator.Bind<AdvertisingManager>().FromInstance(manager);
        OrbiskAdvertising.ListenTo(manager);
    }
}
