namespace Spindrift.Framework;

/// <summary>An amount that follows its source, except while it is frozen.</summary>
public abstract class ResourceRepresentation(string name) : IResourceRepresentation
{
    public event Action<long>? OnValueChanged;

    public event Action? FreezeStatusChanged;

    public string Name => name;

    public long Value => IsFreezed ? Frozen : Source;

    public virtual int TimerValue => 0;

    public virtual bool IsResourceFull => false;

    public virtual bool IsInfinited => false;

    public bool IsFreezed { get; protected set; }

    /// <summary>The actual amount.</summary>
    protected abstract long Source { get; }

    long Frozen { get; set; }

    public virtual void Freeze()
    {
        if (IsFreezed) return;
        (Frozen, IsFreezed) = (Source, true);
        Events.Tell(FreezeStatusChanged);
    }

    /// <summary>Unfreezes the amount. Listeners are notified first, so that counters start from the frozen value.</summary>
    public virtual void Unfreeze()
    {
        if (!IsFreezed) return;
        IsFreezed = false;
        SourceChanged(Frozen);
        Events.Tell(FreezeStatusChanged);
    }

    protected virtual void SourceChanged(long previous)
    {
        if (!IsFreezed) Events.Tell(OnValueChanged, previous);
    }
}
