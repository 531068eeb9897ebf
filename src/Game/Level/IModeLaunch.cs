namespace Spindrift.Level;

/// <summary>A game mode that has its runs played in the scene of the levels.</summary>
public interface IModeLaunch
{
    /// <summary>Builds the first level of the run that the mode has prepared.</summary>
    IEnumerator Load(LevelLoader loader);

    /// <summary>Whether a level stands after <see cref="Load"/>.</summary>
    bool HasLevel(LevelLoader loader) => loader.IsLoaded;

    /// <summary>The run did not come about.</summary>
    void NotifyLaunchFailed();
}
