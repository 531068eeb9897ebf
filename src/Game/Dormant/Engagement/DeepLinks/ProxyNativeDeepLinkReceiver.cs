using Spindrift.Engagement;

namespace Spindrift.Dormant;

/// <summary>Reads the link passed by the operating system as a plain address.</summary>
public sealed class ProxyNativeDeepLinkReceiver : AbstractDeepLinkReceiver
{
    readonly AndroidNativeDeepLinkReceiver currentReceiver = new();

    public ProxyNativeDeepLinkReceiver()
    {
        parsers.Add(new URLParser());
        currentReceiver.DeepLinkActivated += OnCurrentReceiverActivated;
    }

    public override string Name => currentReceiver.Name;

    public override void CheckForNewDeepLink() => currentReceiver.CheckForNewDeepLink();

    public void OnCurrentReceiverActivated(AbstractDeepLinkReceiver receiver, string? fullLink) => OnNewDeepLinkReceived(fullLink);
}

public sealed class AndroidNativeDeepLinkReceiver : AbstractDeepLinkReceiver
{
    public override string Name => "android";

    public override void CheckForNewDeepLink() => OnNewDeepLinkReceived(PendingLink());

    static string? PendingLink()
    {
        try
        {
            return Resolver.Find<IAppLinks>()?.Opening;
        }
        catch (Exception)
        {
            return null;        // a system that does not answer has no link
        }
    }
}

/// <summary>Does nothing when checked, since this system reports links by itself.</summary>
public sealed class IosNativeDeepLinkReceiver : AbstractDeepLinkReceiver
{
    public override string Name => "ios";

    public override void CheckForNewDeepLink() { }
}
