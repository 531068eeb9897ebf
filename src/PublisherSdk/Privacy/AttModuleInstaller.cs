/*
 * Binds the tracking service only when the core settings enable it and the platform is an iPhone,
 * then waits for its authorization request while the module initialises.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Asks whether the player may be tracked across applications. Only one maker's phones require it.</summary>
public sealed class AttModuleInstaller : AbstractModuleInstaller
{
    public override ModuleType Module => ModuleType.Att;

    public override IEnumerator Initialize()
    {
        if (ServiceLocator.Resolve<IAttService>() is { } service) yield return service.RequestAttAuthorization();
        // Set only after the request's enumerator has ended; where no service is bound, it is set
        // at once.
        IsInitialized = true;
    }

    protected override bool IsModuleNeedToBeInstalled() =>
        CoreSettings.IsAttEnabled && Game.Current.Devices.Machine.Platform == RuntimePlatform.IPhone;

    protected override void InstallModule() => ServiceLocator.Bind<IAttService>().AsSingleton<AttService>();
}

public interface IAttService
{
    bool IsTrackingEnabled { get; }

    IEnumerator RequestAttAuthorization();
}

sealed class AttService : IAttService
{
    public bool IsTrackingEnabled => true;

    public IEnumerator RequestAttAuthorization()
    {
        yield break;
    }
}
