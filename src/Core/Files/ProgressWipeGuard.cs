using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// While the player's progress is wiped nobody may write it anew: saving rests, and whoever stores some in another way asks here first,
/// from any thread.
/// </summary>
public static class ProgressWipeGuard
{
    public static bool IsWiping => Saving.IsStopped;

    /// <summary>Waits for the save that is under way.</summary>
    public static void Begin() => Saving.IsStopped = true;

    public static void End() => Saving.IsStopped = false;
}
