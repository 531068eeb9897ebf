/*
 * Joins the ad network to the SDK: the mediator goes to the AdvertisingManager, and the network
 * itself to OrbiskAdvertising for direct questions such as the banner's height. It needs the
 * manager to be bound already.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Installs the mediator. Does nothing where the game has no ad network.</summary>
public sealed class AppLovinInstaller : AbstractServiceInstaller
{
    public override InstallerPriority Priority => InstallerPriority.AdvertisingService;

    protected override void Install()
    {
        if (ServiceLocator.Resolve<AdvertisingManager>() is not { } manager || Resolver.Find<IAdNetwork>() is not { } network) return;
        var mediator = new AppLovinAdvertisingMediatorImplementor(network);
        // Has to happen before the manager initialises, which starts only the mediators it then
        // holds.
        manager.Add(mediator);
        OrbiskAdvertising.Use(network);
        ServiceLocator.Bind<AppLovinAdvertisingMediatorImplementor>().FromInstance(mediator);
        ServiceLocator.Bind<IRemoteConfigSettingsApplier>().AddInstance(new RemoteConfigApplier());
    }
}
