using Spindrift.PublisherSdk;

namespace Spindrift.Engagement;

/// <summary>Watches one source of links and parses what arrives. Without parsers it rejects all links.</summary>
public abstract class AbstractDeepLinkReceiver
{
    protected readonly List<IDeepLinkParser> parsers = [];

    /// <summary>Raised for each received link with its unchanged text, which may be empty or null.</summary>
    public event Action<AbstractDeepLinkReceiver, string?>? DeepLinkActivated;

    public abstract string Name { get; }

    public virtual Dictionary<string, string>? Parameters { get; set; }

    /// <summary>Checks the source and reports any link that it has.</summary>
    public abstract void CheckForNewDeepLink();

    public void OnUrlReceived(string? url) => OnNewDeepLinkReceived(url);

    public void OnNewDeepLinkReceived(string? fullLink)
    {
        DebugConsole.Log($"DeepLink received from {Name}: {LinkPrivacy.ForLog(fullLink)}");
        Events.Each(DeepLinkActivated, listener => listener(this, fullLink));
    }

    /// <summary>Parses a link with the first parser that accepts it. Returns null when none does.</summary>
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
                // Logs only the type of the error, since its message may quote the link.
                Log.Error($"{Name}. An exception happened during parsing {LinkPrivacy.ForLog(fullLink)}: {e.GetType().Name}");
            }
        }
        DebugConsole.Log($"Deeplink Reciever {Name} can't parse string {LinkPrivacy.ForLog(fullLink)}");
        return null;
    }
}
