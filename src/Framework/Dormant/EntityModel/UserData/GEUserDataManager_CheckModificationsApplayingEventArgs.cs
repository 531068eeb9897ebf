/*
 * Hands listeners the caller's own dictionary, so changes they make to it reach the caller.
 */
namespace Spindrift.Dormant;

public sealed class GEUserDataManager_CheckModificationsApplayingEventArgs(Dictionary<UDModification, bool> checks) : EventArgs
{
    public Dictionary<UDModification, bool> checks { get; } = checks;
}
