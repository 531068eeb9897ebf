using Spindrift.Engagement;

namespace Spindrift.Dormant;

/// <summary>Reports the links received by the attribution listener, each one once. Without a listener it does nothing.</summary>
public sealed class AppsFlyerDeepLinkReceiver : AbstractDeepLinkReceiver
{
    readonly AppsFlyerDeeplinkListener? deeplinkListener = D.I<AppsFlyerDeeplinkListener>();

    public AppsFlyerDeepLinkReceiver()
    {
        if (deeplinkListener is null) return;
        DebugConsole.Log("AppsFlyer DeepLink Receiver deeplinkListener.DeepLinkReceivedEvent += OnNewDeepLink");
        parsers.AddAllParsers();
        deeplinkListener.DeepLinkReceivedEvent += ProcessPendingLinks;
    }

    public override string Name => "appsFlyer";

    public override void CheckForNewDeepLink() => ProcessPendingLinks(null);

    /// <param name="link">Ignored, since it is one of the pending links.</param>
    public void ProcessPendingLinks(string? link)
    {
        if (deeplinkListener is null) return;
        string[] pending = [.. deeplinkListener.pendingDeeplinks];
        deeplinkListener.pendingDeeplinks.Clear();
        foreach (var text in pending) OnNewDeepLinkReceived(text);
    }
}

/// <summary>Stores links from the attribution service, which may arrive before a receiver exists.</summary>
public sealed class AppsFlyerDeeplinkListener
{
    public readonly List<string> pendingDeeplinks = [];

    public event Action<string>? DeepLinkReceivedEvent;

    public void OnDeeplinkReceived(string data)
    {
        pendingDeeplinks.Add(data);
        Events.Tell(DeepLinkReceivedEvent, data);
    }
}
