/*
 * Wraps a resource so that a counter can read its present state and hear of its changes, without
 * the means to freeze it.
 */
namespace Spindrift.Core;

/// <summary>Passes on the changes of a resource, and exists as long as the resource.</summary>
public sealed class ResourceObserver
{
    readonly IResourceRepresentation _resource;

    public ResourceObserver(IResourceRepresentation resource)
    {
        _resource = resource;
        // The lambda reads the event when it runs, so handlers added later are reached too.
        resource.OnValueChanged += before => OnValueChanged?.Invoke(before);
        resource.FreezeStatusChanged += () => OnFreezeStatusChanged?.Invoke();
    }

    public event Action<long>? OnValueChanged;

    public event Action? OnFreezeStatusChanged;

    public long Value => _resource.Value;

    public int TimerValue => _resource.TimerValue;

    public bool IsResourceFull => _resource.IsResourceFull;

    public bool IsFreezed => _resource.IsFreezed;

    public bool IsInfinited => _resource.IsInfinited;
}
