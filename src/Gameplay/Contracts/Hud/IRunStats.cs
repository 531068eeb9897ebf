namespace Spindrift.Gameplay;

/// <summary>The figures on the screen after a run.</summary>
public interface IRunStats
{
    /// <summary>The stage's number from 1, and the shares of its rings that were broken now and at best.</summary>
    void PrepareStats(int stageNumber, float amount, float highestProgressAmount);
}
