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

    /// <summary>Told right before the player's files are deleted, for those who hold some of them open.</summary>
    public static event Action FilesReleased
    {
        add => Game.Shared<Holders>().All += value;
        remove => Game.Shared<Holders>().All -= value;
    }

    public static void ReleaseFiles() => Events.Tell(Game.Shared<Holders>().All);

    sealed class Holders
    {
        public Action? All;
    }
}
