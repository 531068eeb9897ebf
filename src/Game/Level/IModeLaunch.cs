namespace Spindrift.Level;

/// <summary>A game mode that has its runs played in the scene of the levels.</summary>
public interface IModeLaunch
{
    /// <summary>Builds the first level of the run that the mode has prepared.</summary>
    IEnumerator Load(LevelLoader loader);

    /// <summary>The run did not come about.</summary>
    void NotifyLaunchFailed();
}
