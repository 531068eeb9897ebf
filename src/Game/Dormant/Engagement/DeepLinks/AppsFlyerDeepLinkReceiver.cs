using Spindrift.Engagement;

namespace Spindrift.Dormant;

/// <summary>Reports what attribution has left with the listener, each text once. Without a listener it does nothing.</summary>
public sealed class AppsFlyerDeepLinkReceiver : AbstractDeepLinkReceiver
{
    readonly AppsFlyerDeeplinkListener? deeplinkListener = D.I<AppsFlyerDeeplinkListener>();

    public AppsFlyerDeepLinkReceiver()
    {
        if (deeplinkListener is null) return;
        DebugConsole.Log("AppsFlyer DeepLink Receiver deeplinkListener.DeepLinkReceivedEvent += OnNewDeepLink");
        AddAllParsers();
        deeplinkListener.DeepLinkReceivedEvent += ProcessPendingLinks;
    }

    public override string Name => "appsFlyer";

    public override void CheckForNewDeepLink() => ProcessPendingLinks(null);

    /// <param name="link">It is among the pending ones.</param>
    public void ProcessPendingLinks(string? link)
    {
        if (deeplinkListener is null) return;
        string[] pending = [.. deeplinkListener.pendingDeeplinks];
        deeplinkListener.pendingDeeplinks.Clear();
        foreach (var text in pending) OnNewDeepLinkReceived(text);
    }
}

/// <summary>Holds attribution's links, which may come before there is a receiver.</summary>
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
