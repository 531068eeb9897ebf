using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Keeps the best progress of each campaign level.</summary>
public abstract class AbstractIngameRingBreakSever : Component
{
    /// <summary>
    /// Stores how far a run came; breaking every ring completes the level. Returns the most rings that were ever broken in it.
    /// </summary>
    /// <param name="level">From 0.</param>
    /// <param name="currentRing">Rings broken in this run.</param>
    /// <param name="totalRings">Rings of the level.</param>
    /// <param name="wasGenerated">The generator learns from the outcome.</param>
    public abstract int TrySaveMaxRingBreak(int level, int currentRing, int totalRings, bool wasGenerated);
}
