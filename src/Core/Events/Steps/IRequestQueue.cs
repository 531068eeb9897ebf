/*
 * Passes requests to a service one at a time, in order of arrival. AddRequest hands a request over
 * directly when the service is idle and nothing waits, else queues it; the service's
 * IdleEventHandler then makes HandleNext pass on the oldest.
 */
using Spindrift.Engine;

namespace Spindrift.Core;

public interface IRequest
{
    event Action<IRequest>? HasBeenProcessedEventHandler;

    void OnProcessed();
}

public class BaseRequest : IRequest
{
    public event Action<IRequest>? HasBeenProcessedEventHandler;

    public virtual void OnProcessed() => Events.Tell(HasBeenProcessedEventHandler, this);
}

/// <summary>Handles one request at a time.</summary>
public interface IService
{
    /// <summary>Raised when the service is ready for the next request.</summary>
    event Action? IdleEventHandler;

    bool IsBusy { get; }

    void ProccessRequest(IRequest request);
}

public interface IRequestQueue
{
    void AddRequest(IRequest request);
}

/// <summary>Queues requests while their service is busy.</summary>
public class BaseRequestQueue : IRequestQueue
{
    readonly Queue<IRequest> _requestQueue = [];
    readonly IService _service;

    public BaseRequestQueue(IService service)
    {
        _service = service;
        service.IdleEventHandler += HandleNext;
    }

    public void AddRequest(IRequest request)
    {
        // Checking the count as well keeps a new request from overtaking those that wait.
        if (_requestQueue.Count == 0 && !_service.IsBusy) _service.ProccessRequest(request);
        else _requestQueue.Enqueue(request);
    }

    void HandleNext()
    {
        // The service must clear IsBusy before it raises IdleEventHandler, or the request stays
        // queued until the next raise.
        if (!_service.IsBusy && _requestQueue.TryDequeue(out var request)) _service.ProccessRequest(request);
    }
}
