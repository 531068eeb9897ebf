using ValueChangeType = Spindrift.Framework.GEUDFieldNumeric.ValueChangeType;

namespace Spindrift.Analytics;

/// <summary>
/// Base of classes that follow the player's changes to a resource, but not those synchronized from the server. It keeps working when the
/// player's data is reloaded.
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

    /// <summary>Announces the reason for the next change. The event of a purchase would be too late, since it follows the goods.</summary>
    /// <param name="timeout">Real seconds for which the reason is valid; 0 until the next one.</param>
    public virtual void NotifyOfPurchase(string reason, float timeout) { }

    /// <summary>Called when the value was set, even to the same one.</summary>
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
