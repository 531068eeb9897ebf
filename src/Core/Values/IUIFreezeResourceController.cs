namespace Spindrift.Core;

/// <summary>
/// Holds counters still while a reward flies to them: freeze, credit, fly, unfreeze. Freezing is a
/// flag, not a count, so the first call to unfreeze ends it for all callers. Unknown names are ignored.
/// </summary>
public interface IUIFreezeResourceController
{
    void FreezeAll();

    void UnfreezeAll();

    void Freeze(string resourceName);

    void Freeze(IEnumerable<string> resourceNames);

    void Unfreeze(string resourceName);

    void UnfreezeExept(IReadOnlySet<string> keepFreezed);

    void Unfreeze(IEnumerable<string> resourceNames);

    /// <summary>The observer of a resource for its counter; null for an unknown name.</summary>
    ResourceObserver? GetRepresentation(string resourceName);

    /// <summary>Registers a resource. Throws when its name is taken.</summary>
    void RegisterRepresentation(IResourceRepresentation resource);
}
