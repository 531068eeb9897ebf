namespace Spindrift.PublisherSdk;

/// <summary>Serves one type of ad from the best source that has one ready. It has no sources before a mediator has started.</summary>
public abstract class AbstractAdvertisingProvider(AdType type, AdvertisingBlockerManager blocker)
{
    readonly List<AdvertisingSourceBase> _sources = [];

    /// <summary>The placement of the last request.</summary>
    public string Placement { get; protected set; } = "";

    public abstract bool IsAdShowing { get; }

    /// <summary>The sources by priority, best first; equals in the order in which they were added.</summary>
    protected AdvertisingSourceBase[] OrderedSources { get; private set; } = [];

    public bool IsAdAvailable(string placement) => SourceFor(placement) != null;

    public abstract void ShowAd(string placement, Action<AdActionResultType>? callback);

    public abstract void HideAd(Action<AdActionResultType>? callback);

    internal virtual void Add(AdvertisingSourceBase source)
    {
        _sources.Add(source);
        source.PriorityChanged += UpdateSourceOrder;
        UpdateSourceOrder();
    }

    /// <summary>The best source with an ad ready. Every source that is tried reports that an ad was needed.</summary>
    protected AdvertisingSourceBase? SourceFor(string placement)
    {
        if (!blocker.IsAdAvailable(type)) return null;
        foreach (var source in OrderedSources)
        {
            source.AdNeeded(placement);
            if (source.IsAdAvailable) return source;
        }
        return null;
    }

    protected virtual void UpdateSourceOrder()
    {
        OrderedSources = _sources.Count == 1 ? [_sources[0]] : [.. _sources.OrderBy(static source => source.Priority)];
        if (OrderedSources is [var first, var second, ..] && first.Priority == second.Priority)
        {
            Orbisk.Logger.LogWarning(
                "[Advertising] Multiple advertising sources have the same top priority. Next ad shown might be from the wrong source.");
        }
        Orbisk.Logger.LogInfo(() => $"[{type}Provider] New top priority source is {OrderedSources[0].Name}");
    }
}
