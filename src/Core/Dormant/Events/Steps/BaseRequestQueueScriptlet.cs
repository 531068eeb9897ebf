using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Queues requests while their service is busy, as a component of the scene.</summary>
public class BaseRequestQueueScriptlet : Component, IRequestQueue
{
    public required SceneObject iServiceSceneNode;

    BaseRequestQueue? _requestQueueDelegate;

    public void AddRequest(IRequest request) => (_requestQueueDelegate ??= new BaseRequestQueue(FindService())).AddRequest(request);

    IService FindService() =>
        iServiceSceneNode.Get<IService>() ?? throw new InvalidOperationException($"{iServiceSceneNode.Name} has no service for requests");
}
