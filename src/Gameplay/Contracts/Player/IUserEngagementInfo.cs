namespace Spindrift.Gameplay;

public interface IUserEngagementInfo
{
    /// <summary>Whole days since the first launch; -1 before <see cref="Initialize"/>.</summary>
    int Retention();

    /// <summary>Counts a launch and stores the time of the first one.</summary>
    void Initialize();
}
