namespace Spindrift.Gameplay;

/// <summary>The results on the screen after a run.</summary>
public interface IRunStats
{
    /// <summary>Sets the stage's number, from 1, and the shares of its rings that were broken in this run and in the best one.</summary>
    void PrepareStats(int stageNumber, float amount, float highestProgressAmount);
}
