/*
 * Turns links from the operating system into link data: the one that opened the game goes into the
 * startup object, those reported by the Activated event into the foreground object. The installer
 * binds one service under both interfaces, so either lookup reaches the same data.
 */
namespace Spindrift.PublisherSdk;

/// <summary>A source of links into the game. Add implementations to the locator with AddInstance.</summary>
public interface IDeepLinkService
{
    IDeepLinkData StartupDeepLinkData { get; }

    IDeepLinkData LastForegroundDeepLinkData { get; }
}

/// <summary>Links that the operating system hands to the game.</summary>
public interface IPlinthDeepLinkService : IDeepLinkService;

sealed class PlinthDeepLinkService : IPlinthDeepLinkService, IDisposable
{
    readonly PlinthDeepLinkData _startup = new(DeepLinkType.Startup), _foreground = new(DeepLinkType.Foreground);
    readonly IAppLinks? _links = Resolver.Find<IAppLinks>();

    public PlinthDeepLinkService()
    {
        // Without an IAppLinks both objects stay empty and are not activated.
        if (_links is null) return;
        _links.Activated += _foreground.SetUrl;
        // Activated is raised here before a caller can subscribe, so readers of the startup link
        // must check IsActivated.
        if (_links.Opening is { Length: > 0 } link) _startup.SetUrl(link);
    }

    public IDeepLinkData StartupDeepLinkData => _startup;

    public IDeepLinkData LastForegroundDeepLinkData => _foreground;

    public void Dispose()
    {
        if (_links != null) _links.Activated -= _foreground.SetUrl;
        _startup.Dispose();
        _foreground.Dispose();
    }
}

public sealed class DeepLinkServiceInstaller : AbstractServiceInstaller
{
    /// <summary>
    /// Instant makes AddInstaller run Install at once, so the service can be resolved before
    /// ProcessInstallers.
    /// </summary>
    public override InstallerPriority Priority => InstallerPriority.Instant;

    protected override void Install()
    {
        var service = new PlinthDeepLinkService();
        ServiceLocator.Bind<IPlinthDeepLinkService>().FromInstance(service);
        ServiceLocator.Bind<IDeepLinkService>().AddInstance(service);
    }
}
