using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>While the player's progress is wiped nobody may write it anew: whoever stores some asks here first, from any thread.</summary>
public static class ProgressWipeGuard
{
    sealed class State
    {
        public volatile bool IsWiping;
    }

    public static bool IsWiping => Game.Shared<State>().IsWiping;

    public static void Begin() => Game.Shared<State>().IsWiping = true;

    public static void End() => Game.Shared<State>().IsWiping = false;
}
