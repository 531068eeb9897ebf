namespace Spindrift.Gameplay;

/// <summary>Milestones of campaign levels, for the scenario. A title is the level's number from 1 as text.</summary>
public interface ILevelScenarioEvents
{
    void SendStartLevel(string title);

    /// <summary>The score is the coins earned in the run.</summary>
    void SendWin(string title, int score);

    /// <summary>The progress is the share of the rings that were broken.</summary>
    void SendLose(string title, int score, float progress);

    void SendPrematureExit(string title, int score, float progress);
}
