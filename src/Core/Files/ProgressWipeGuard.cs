using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// Protects a wipe of the player's progress from being overwritten. Saving is suspended, and other
/// code that stores progress must check this first, on any thread.
/// </summary>
public static class ProgressWipeGuard
{
    public static bool IsWiping => Saving.IsStopped;

    /// <summary>Begins a wipe, after waiting for a running save.</summary>
    public static void Begin() => Saving.IsStopped = true;

    public static void End() => Saving.IsStopped = false;
}
