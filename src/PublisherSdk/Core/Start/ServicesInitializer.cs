/*
 * Starts services in priority order and listens for their answers, which may come during the start
 * or much later. A service stays in the initializing list until it answers; when the list runs
 * empty, the hub finishes once, as failed if any service has failed. Listening goes on afterwards,
 * so later answers still update the available services.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Base of a hub that starts a set of services, and is ready when each has reported its result.</summary>
public abstract class ServicesInitializer
{
    readonly List<IInitializable> _availableServices = [], _initializingServices = [];
    bool _isAnyServiceInitializationFailed;

    public event Action<InitializationStatus>? OnInitialized;

    public bool IsInitialized { get; private set; }

    /// <summary>The services that have started successfully and have not failed since.</summary>
    public IReadOnlyList<IInitializable> AvailableServices => _availableServices;

    /// <summary>Starts all services within one frame, without waiting for any. One that throws counts as failed.</summary>
    public IEnumerator Initialize(IInitializable[] services, bool isTrackingEnabled)
    {
        // With no services no answer will ever come, so the hub finishes here, without the
        // after-callback.
        if (services.Length == 0) Finish(InitializationStatus.None);
        // Leaves out services whose answer is still pending, and duplicates within the array.
        IInitializable[] fresh = [.. services.Except(_initializingServices)];
        // Higher priority comes first. Equal ones are ordered by type name, since Array.Sort does
        // not keep their order.
        Array.Sort(fresh, static (a, b) =>
            a.Priority != b.Priority ? b.Priority.CompareTo(a.Priority) : string.CompareOrdinal(a.GetType().Name, b.GetType().Name));
        // All are listed before the first begins. If A and B were listed one at a time, an
        // immediate answer from A would empty the list and finish the hub before B started.
        _initializingServices.AddRange(fresh);
        foreach (var service in fresh) Begin(service, isTrackingEnabled);
        // Makes this an iterator: nothing above runs until the coroutine is stepped.
        yield break;
    }

    protected virtual void AvailableServicesOnCollectionChanged(IInitializable service, bool isAvailable) { }

    protected virtual void BeforeInitializationCallback(InitializationStatus status) { }

    protected virtual void AfterInitializationCallback(InitializationStatus status) { }

    void Begin(IInitializable service, bool isTrackingEnabled)
    {
        // Unsubscribing first leaves one subscription when a service is started again.
        service.OnServiceInitialized -= Hear;
        service.OnServiceInitialized += Hear;
        try
        {
            service.Initialize(isTrackingEnabled);
        }
        catch (Exception e)
        {
            Log.Exception(e, service);
            // Counts as the answer, since a service that threw may never send one and the hub
            // would wait forever.
            Hear(service, InitializationStatus.Failed);
        }
    }

    void Hear(IInitializable service, InitializationStatus status)
    {
        if (status == InitializationStatus.Success && !_availableServices.Contains(service))
        {
            _availableServices.Add(service);
            AvailableServicesOnCollectionChanged(service, isAvailable: true);
        }
        else if (status == InitializationStatus.Failed)
        {
            _isAnyServiceInitializationFailed = true;
            Orbisk.Logger.LogError($"Service {service.GetType()} initialized with status {status}");
            if (_availableServices.Remove(service)) AvailableServicesOnCollectionChanged(service, isAvailable: false);
        }
        _initializingServices.Remove(service);
        if (_initializingServices.Count > 0 || IsInitialized) return;
        var final = _isAnyServiceInitializationFailed ? InitializationStatus.Failed : InitializationStatus.Success;
        Finish(final);
        AfterInitializationCallback(final);
    }

    void Finish(InitializationStatus status)
    {
        // This callback still sees IsInitialized as false, unless the hub had finished before;
        // OnInitialized listeners see true.
        BeforeInitializationCallback(status);
        IsInitialized = true;
        Events.Tell(OnInitialized, status);
    }
}
