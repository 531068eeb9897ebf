namespace Spindrift.Gameplay;

public interface IUserEngagementInfo
{
    /// <summary>Whole days since the first launch; -1 before that is known.</summary>
    int Retention();

    /// <summary>Counts a launch and remembers when the first one was.</summary>
    void Initialize();
}
