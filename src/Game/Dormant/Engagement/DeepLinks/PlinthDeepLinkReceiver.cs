using Spindrift.Engagement;

namespace Spindrift.Dormant;

/// <summary>Reports the link that started the game, and links opened while it runs.</summary>
public sealed class PlinthDeepLinkReceiver : AbstractDeepLinkReceiver
{
    readonly IAppLinks? _links = Resolver.Find<IAppLinks>();

    public PlinthDeepLinkReceiver() => _links?.Activated += OnUrlReceived;

    public override string Name => "plinth";

    public override void CheckForNewDeepLink()
    {
        if (_links?.Opening is { Length: > 0 } link) OnNewDeepLinkReceived(link);
    }
}
