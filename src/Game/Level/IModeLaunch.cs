namespace Spindrift.Level;

/// <summary>A game mode whose runs are played in the level scene.</summary>
public interface IModeLaunch
{
    /// <summary>Builds the first level of the run that the mode has prepared.</summary>
    IEnumerator Load(LevelLoader loader);

    /// <summary>Whether there is a level to play after <see cref="Load"/>.</summary>
    bool HasLevel(LevelLoader loader) => loader.IsLoaded;

    void NotifyLaunchFailed();
}
