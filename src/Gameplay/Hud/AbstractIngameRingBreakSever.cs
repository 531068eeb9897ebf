using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Stores the best progress in each campaign level.</summary>
public abstract class AbstractIngameRingBreakSever : Component
{
    /// <summary>Whether the last run completed its level for the first time.</summary>
    public bool HasCompletedLevel { get; protected set; }

    /// <summary>
    /// Stores the progress of a run. Breaking every ring completes the level. Returns the most rings that were ever broken in it.
    /// </summary>
    /// <param name="level">The level's index, from 0.</param>
    /// <param name="currentRing">The number of rings broken in this run.</param>
    /// <param name="totalRings">The number of rings in the level.</param>
    /// <param name="wasGenerated">Whether the level was generated: the generator then learns from the result.</param>
    public abstract int TrySaveMaxRingBreak(int level, int currentRing, int totalRings, bool wasGenerated);
}
