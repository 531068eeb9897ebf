using Spindrift.Level;

namespace Spindrift.Modes;

/// <summary>
/// Passes a mode's run from the lobby to the scene of the levels. Each mode derives a class and keeps its instance in the running game:
/// <c>Game.Shared&lt;InfiniteLaunch&gt;().Start(run)</c>.
/// </summary>
/// <typeparam name="TRun">The data from which the first level is built.</typeparam>
public abstract class ModeLaunch<TRun>(InGameScenario scenario) : IModeLaunch
{
    TRun? _pending;

    /// <summary>Raised before the lobby closes.</summary>
    public event Action? Starting;

    /// <summary>Raised when the entry was refused or the level could not be built. The player is in the lobby or returning to it.</summary>
    public event Action? Failed;

    /// <summary>Starts a run. Returns whether its level is being entered; if not, <see cref="Failed"/> was raised.</summary>
    public bool Start(TRun run)
    {
        // The scene being loaded may belong to another run, whose launch must not change.
        if (Resolver.Find<ObsidiaInGameEntry>() is not { CanEnterInGame: true } entry)
        {
            Events.Tell(Failed);
            return false;
        }
        Await(run);
        Events.Tell(Starting);
        return entry.EnterInGame(ObsidiaInGameEntry.OwnLevelKey);
    }

    /// <summary>Prepares a run for the scene of the levels built next, for the gallery, which builds it itself.</summary>
    public void Await(TRun run)
    {
        Hold(run);
        Resolver.Need<ObsidiaInGameEntry>().Modes[scenario] = this;
        Resolver.Need<ILobbyToInGamePasser>().SetScenario(scenario);
    }

    /// <summary>Replaces the run waiting for the level, without entering it.</summary>
    public void Hold(TRun run) => _pending = run;

    /// <summary>Returns the waiting run once; after that an empty one.</summary>
    public TRun? Take()
    {
        var run = _pending;
        _pending = default;
        return run;
    }

    public void NotifyLaunchFailed()
    {
        Take();
        Events.Tell(Failed);
    }

    /// <summary>Whether the level is built. Override this in a mode that does not use the loader.</summary>
    public virtual bool HasLevel(LevelLoader loader) => loader.IsLoaded;

    IEnumerator IModeLaunch.Load(LevelLoader loader)
    {
        if (Take() is { } run) yield return Load(loader, run);
    }

    /// <summary>Builds the level, once everything in its scene is awake. An exception leads back to the lobby.</summary>
    protected abstract IEnumerator Load(LevelLoader loader, TRun run);
}
