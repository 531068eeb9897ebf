namespace Spindrift.PublisherSdk;

/// <summary>Binds the services of one part of the SDK. Every installer is listed in the <see cref="ModuleList"/>.</summary>
public abstract class AbstractServiceInstaller : IServiceInstaller
{
    IServiceLocator? _serviceLocator;

    public abstract InstallerPriority Priority { get; }

    protected IServiceLocator ServiceLocator => _serviceLocator ?? Orbisk.ServiceLocator;

    public void Install(IServiceLocator locator)
    {
        _serviceLocator = locator;
        Install();
    }

    protected abstract void Install();
}

public interface IServiceInstaller
{
    InstallerPriority Priority { get; }

    void Install(IServiceLocator locator);
}

/// <summary>The order in which installers run, earliest first.</summary>
public enum InstallerPriority
{
    Instant,
    Module,
    AnalyticsService,
    Service,
    AdvertisingService,
    Default,
    Debug,
}
