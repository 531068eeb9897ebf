namespace Spindrift.Core;

/// <summary>
/// Holds counters still while a reward flies to them: freeze, credit, fly, unfreeze. Freezing is a flag, not a count, so whoever
/// unfreezes first does it for all. Unknown names are passed over.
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

    /// <summary>What a counter watches; null for an unknown name.</summary>
    ResourceObserver? GetRepresentation(string resourceName);

    /// <summary>Throws when the name is taken.</summary>
    void RegisterRepresentation(IResourceRepresentation resource);
}
