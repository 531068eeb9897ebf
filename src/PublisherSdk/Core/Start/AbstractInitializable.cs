namespace Spindrift.PublisherSdk;

/// <summary>A service that a hub starts, such as one back end of the analytics. It tells when it is ready, which may be at once.</summary>
public abstract class AbstractInitializable : IInitializable
{
    public event Action<IInitializable>? OnServiceInitializationStart;

    public event Action<IInitializable, InitializationStatus>? OnServiceInitialized;

    public virtual int Priority => 0;

    public bool IsInitialized { get; private set; }

    /// <summary>An override calls this first.</summary>
    public virtual void Initialize(bool isTrackingEnabled) => Events.Tell(OnServiceInitializationStart, this);

    protected void InvokeOnServiceInitialized(InitializationStatus status)
    {
        IsInitialized |= status == InitializationStatus.Success;        // whoever hears of it may use it
        Events.Tell(OnServiceInitialized, this, status);
        if (status == InitializationStatus.Success) OnInitialized();
    }

    protected virtual void OnInitialized() { }
}

public interface IInitializable
{
    event Action<IInitializable>? OnServiceInitializationStart;

    event Action<IInitializable, InitializationStatus>? OnServiceInitialized;

    /// <summary>The highest starts first.</summary>
    int Priority { get; }

    bool IsInitialized { get; }

    void Initialize(bool isTrackingEnabled);
}

public enum InitializationStatus
{
    None,
    Success,
    Failed,
    Warning,
}
