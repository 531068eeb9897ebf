using Spindrift.PublisherSdk;

namespace Spindrift.Engagement;

/// <summary>Watches one place where links arrive, and knows in which forms they come. One without parsers rejects them all.</summary>
public abstract partial class AbstractDeepLinkReceiver
{
    protected readonly List<IDeepLinkParser> parsers = [];

    /// <summary>With the text as it came, which may be empty or missing.</summary>
    public event Action<AbstractDeepLinkReceiver, string?>? DeepLinkActivated;

    public abstract string Name { get; }

    public virtual Dictionary<string, string>? Parameters { get; set; }

    /// <summary>Looks at its source, and reports what is there.</summary>
    public abstract void CheckForNewDeepLink();

    public void OnUrlReceived(string? url) => OnNewDeepLinkReceived(url);

    public void OnNewDeepLinkReceived(string? fullLink)
    {
        DebugConsole.Log($"DeepLink received from {Name}: {LinkPrivacy.ForLog(fullLink)}");
        Events.Each(DeepLinkActivated, listener => listener(this, fullLink));
    }

    /// <summary>By the first parser that accepts it; null when none does.</summary>
    public DeepLinkSettings? ParseFullLink(string fullLink)
    {
        foreach (var parser in parsers)
        {
            try
            {
                if (!parser.Parse(fullLink, out var settings)) continue;
                settings.ReceiverName = Name;
                return settings;
            }
            catch (Exception e)
            {
                // Only its kind: the message may quote the link.
                Log.Error($"{Name}. An exception happened during parsing {LinkPrivacy.ForLog(fullLink)}: {e.GetType().Name}");
            }
        }
        DebugConsole.Log($"Deeplink Reciever {Name} can't parse string {LinkPrivacy.ForLog(fullLink)}");
        return null;
    }
}
