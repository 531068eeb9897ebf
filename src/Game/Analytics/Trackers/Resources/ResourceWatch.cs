using ValueChangeType = Spindrift.Framework.GEUDFieldNumeric.ValueChangeType;

namespace Spindrift.Analytics;

/// <summary>
/// Hears what the player does to one resource, but not what is taken over from the server. It goes along when the player's data is
/// loaded anew.
/// </summary>
public abstract class ResourceWatch
{
    readonly BaseResourcesController _resourceController = Resolver.Need<BaseResourcesController>();
    ResourceTimer? _timer;

    protected ResourceWatch(ResourceModel resource)
    {
        Name = resource.Name;
        _resourceController.OnTimersChanged += ResourceTimersChanged;
        ResourceTimersChanged();
    }

    public string Name { get; }

    public long Value => Data?.Value ?? 0;

    protected ResourceUserData? Data { get; private set; }

    public virtual void NotifyOfRegeneration(long amount) { }

    /// <summary>Says why the next change comes. The news of a purchase would be too late for that: they follow its goods.</summary>
    /// <param name="timeout">Real seconds for which it holds. 0: until the next reason.</param>
    public virtual void NotifyOfPurchase(string reason, float timeout) { }

    /// <summary>Also when it is the same as before.</summary>
    protected abstract void OnValueChanged(long prevValue);

    protected virtual void OnInfiniteUntilChanged(long prevValue) { }

    void ResourceTimersChanged()
    {
        _timer?.BeforeRegenerationEvent -= NotifyOfRegeneration;
        Data?.ValueChangedEvent -= HearValue;
        Data?.InfiniteUntilChangedEvent -= HearInfinite;
        (_timer, Data) = (_resourceController.GetTimer(Name), _resourceController.GetResourceByName(Name)?.ResourceUserData);
        _timer?.BeforeRegenerationEvent += NotifyOfRegeneration;
        Data?.ValueChangedEvent += HearValue;
        Data?.InfiniteUntilChangedEvent += HearInfinite;
    }

    void HearValue(long prevValue, ValueChangeType changeType)
    {
        if (changeType != ValueChangeType.Sync) OnValueChanged(prevValue);
    }

    void HearInfinite(long prevValue, ValueChangeType changeType)
    {
        if (changeType != ValueChangeType.Sync) OnInfiniteUntilChanged(prevValue);
    }
}
