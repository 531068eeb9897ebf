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
