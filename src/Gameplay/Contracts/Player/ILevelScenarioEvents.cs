namespace Spindrift.Gameplay;

/// <summary>Reports milestones of campaign levels to the scenario. A title is the level's number, from 1, as text.</summary>
public interface ILevelScenarioEvents
{
    void SendStartLevel(string title);

    /// <summary>Reports a won level. The score is the number of coins earned in it.</summary>
    void SendWin(string title, int score);

    /// <summary>Reports a lost level. The progress is the share of its rings that were broken.</summary>
    void SendLose(string title, int score, float progress);

    void SendPrematureExit(string title, int score, float progress);
}
