using Spindrift.PublisherSdk;

namespace Spindrift.Engagement;

/// <summary>
/// Collects links until they are used, and announces each new one. Links are not saved: if a source still has one after a restart or a
/// pause, it counts as new. Use <see cref="Follow"/> to receive the waiting links and all later ones.
/// </summary>
public sealed class DeepLinkManager
{
    public const string DEEP_LINK_RECEIVED_EVENT_NAME = "DeepLink.Received", DEEP_LINK_USED_EVENT_NAME = "DeepLink.Used",
        DEEP_LINK_ARG = "deepLink", DEEP_LINK_TYPE_KEY = "typeOf", RECEIVER_NAME_ARG = "receiverName";

    readonly Dictionary<string, DeepLinkSettings> _received = [];
    readonly AbstractDeepLinkReceiver[] _receivers;

    public DeepLinkManager(params AbstractDeepLinkReceiver[] receivers)
    {
        _receivers = receivers;
        foreach (var receiver in receivers) receiver.DeepLinkActivated += OnNewDeepLinkReceived;
        CheckForNewDeepLinks();
        Resolver.Find<AppStateListener>()?.onApplicationPauseEvent += isPaused =>
        {
            if (!isPaused) CheckForNewDeepLinks();
        };
    }

    public event Action<DeepLinkSettings>? NewDeepLinkReceivedEvent;

    /// <summary>All links that are not used yet. The list changes as links arrive and are used.</summary>
    public IEnumerable<DeepLinkSettings> GetAllDeeplinks() => _received.Values;

    public IEnumerable<DeepLinkSettings> GetAllDeeplinks(string type) => _received.Values.Where(link => link.TypeOfDeeplink == type);

    /// <summary>Passes all waiting links to the consumer, and from now on each new one.</summary>
    public void Follow(Action<DeepLinkSettings> consumer)
    {
        NewDeepLinkReceivedEvent += consumer;
        foreach (var link in _received.Values.ToArray()) Events.Tell(consumer, link);
    }

    public void MarkDeepLinkAsUsed(DeepLinkSettings settings)
    {
        if (_received.Remove(settings.FullLink)) SendDeepLinkUsedEvent(settings.FullLink, settings.TypeOfDeeplink);
    }

    public void CheckForNewDeepLinks()
    {
        foreach (var receiver in _receivers) Events.Tell(receiver.CheckForNewDeepLink);
    }

    public void SendDeepLinkReceivedEvent(string link, string type, string receiverName)
    {
        var args = Describe(link, type);
        args.SetArg(RECEIVER_NAME_ARG, receiverName);
        Send(DEEP_LINK_RECEIVED_EVENT_NAME, args);
    }

    public void SendDeepLinkUsedEvent(string link, string type) => Send(DEEP_LINK_USED_EVENT_NAME, Describe(link, type));

    static void Send(string name, GameEventsArgs args) => Resolver.Find<IGameEventObserverble>()?.Notify(name, args);

    GameEventsArgs Describe(string link, string type) =>
        new(this, new Dictionary<string, string> { [DEEP_LINK_ARG] = link, [DEEP_LINK_TYPE_KEY] = type });

    void OnNewDeepLinkReceived(AbstractDeepLinkReceiver receiver, string? fullLink)
    {
        if (string.IsNullOrEmpty(fullLink) || receiver.ParseFullLink(fullLink) is not { } link) return;
        _received[fullLink] = link;
        Log.Info($"DeeplinkManager OnNewDeepLinkReceived {LinkPrivacy.ForLog(link.TypeOfDeeplink)} fullLink: {link}");
        Events.Tell(NewDeepLinkReceivedEvent, link);
    }
}
