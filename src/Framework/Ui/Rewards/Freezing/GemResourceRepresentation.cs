/*
 * Follows the user data of one resource and passes its changes to the base class, which holds them
 * back while frozen. Unless frozen, _data is set: the constructor freezes the amount if there is
 * no data, Unfreeze does nothing until Bind has found some, and Bind never clears it.
 */
namespace Spindrift.Framework;

/// <summary>Represents a resource of the player. If it does not exist, its amount is frozen at 0.</summary>
public sealed class GemResourceRepresentation : ResourceRepresentation
{
    readonly BaseResourcesController _resources;
    ResourceUserData? _data;
    int _frozenTimer;
    bool _wasInfinite;

    public GemResourceRepresentation(BaseResourcesController resourceController, string resourceName) : base(resourceName)
    {
        _resources = resourceController;
        Bind();
        IsFreezed = _data is null;
        resourceController.OnTimersChanged += Bind;     // raised when the player's data has been loaded again
    }

    public override bool IsInfinited => IsFreezed ? _wasInfinite : _data!.IsInfinited;

    public override int TimerValue =>
        IsFreezed ? _frozenTimer : _data!.InfiniteExpireTime is >= 1 and var left ? left : _data.TimeToRestore;

    public override bool IsResourceFull =>
        !IsFreezed && (IsInfinited || (_data!.IncrementalMaxValue != 0 && Value >= _data.IncrementalMaxValue));

    protected override long Source => _data?.Value ?? 0;

    /// <summary>
    /// Stores the timer and the infinite state before the base class sets IsFreezed, because both
    /// properties return the stored values from then on.
    /// </summary>
    public override void Freeze()
    {
        (_frozenTimer, _wasInfinite) = (TimerValue, IsInfinited);
        base.Freeze();
    }

    public override void Unfreeze()
    {
        if (_data != null) base.Unfreeze();
    }

    /// <summary>
    /// Keeps the old data if the lookup finds none. Otherwise it moves the subscriptions, so that
    /// replaced data no longer reports, and announces the change from the old amount.
    /// </summary>
    void Bind()
    {
        if (_resources.GetResourceByName(Name)?.ResourceUserData is not { } data || data == _data) return;
        var before = Source;
        _data?.ValueChangedEvent -= Counted;
        _data?.InfiniteUntilChangedEvent -= Unlimited;
        _data = data;
        data.ValueChangedEvent += Counted;
        data.InfiniteUntilChangedEvent += Unlimited;
        SourceChanged(before);
    }

    void Counted(long previous, GEUDFieldNumeric.ValueChangeType type) => SourceChanged(previous);

    void Unlimited(long previous, GEUDFieldNumeric.ValueChangeType type) => SourceChanged(Value);
}
