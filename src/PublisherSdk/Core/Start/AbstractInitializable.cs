namespace Spindrift.PublisherSdk;

/// <summary>
/// Base of a service that a hub starts, such as an analytics back end. It reports when it is ready, which may be at once.
/// </summary>
public abstract class AbstractInitializable : IInitializable
{
    public event Action<IInitializable>? OnServiceInitializationStart;

    public event Action<IInitializable, InitializationStatus>? OnServiceInitialized;

    public virtual int Priority => 0;

    public bool IsInitialized { get; private set; }

    /// <summary>Starts the service. Overrides must call the base first.</summary>
    public virtual void Initialize(bool isTrackingEnabled) => Events.Tell(OnServiceInitializationStart, this);

    protected void InvokeOnServiceInitialized(InitializationStatus status)
    {
        IsInitialized |= status == InitializationStatus.Success;        // set before the event, since listeners may use the service
        Events.Tell(OnServiceInitialized, this, status);
        if (status == InitializationStatus.Success) OnInitialized();
    }

    protected virtual void OnInitialized() { }
}

public interface IInitializable
{
    event Action<IInitializable>? OnServiceInitializationStart;

    event Action<IInitializable, InitializationStatus>? OnServiceInitialized;

    /// <summary>Services with a higher priority start first.</summary>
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
