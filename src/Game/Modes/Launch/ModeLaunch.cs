using Spindrift.Level;

namespace Spindrift.Modes;

/// <summary>
/// Carries a run of a mode from the lobby into the scene of the levels. A mode derives one class from it and keeps that on the
/// running game: <c>Game.Shared&lt;InfiniteLaunch&gt;().Start(run)</c>.
/// </summary>
/// <typeparam name="TRun">What its first level is built of.</typeparam>
public abstract class ModeLaunch<TRun>(InGameScenario scenario) : IModeLaunch
{
    TRun? _pending;

    /// <summary>The lobby is about to go.</summary>
    public event Action? Starting;

    /// <summary>The entry was refused, or no level came about. The player is in the lobby, or on the way there.</summary>
    public event Action? Failed;

    /// <summary>Whether the level is being entered. If not, <see cref="Failed"/> has been told.</summary>
    public bool Start(TRun run)
    {
        // The scene that is loading may be that of another run, whose launch must stay as it is.
        if (Resolver.Find<ObsidiaInGameEntry>() is not { CanEnterInGame: true } entry)
        {
            Events.Tell(Failed);
            return false;
        }
        Await(run);
        Events.Tell(Starting);
        return entry.EnterInGame(ObsidiaInGameEntry.OwnLevelKey);
    }

    /// <summary>The scene of the levels that is built next plays this run. For the gallery, which builds that scene itself.</summary>
    public void Await(TRun run)
    {
        Hold(run);
        Resolver.Need<ObsidiaInGameEntry>().Modes[scenario] = this;
        Resolver.Need<ILobbyToInGamePasser>().SetScenario(scenario);
    }

    /// <summary>Replaces the run that waits for the level, without entering it.</summary>
    public void Hold(TRun run) => _pending = run;

    /// <summary>The run that waits, once; an empty one after that.</summary>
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

    /// <summary>For a mode that builds its level without the loader.</summary>
    public virtual bool HasLevel(LevelLoader loader) => loader.IsLoaded;

    IEnumerator IModeLaunch.Load(LevelLoader loader)
    {
        if (Take() is { } run) yield return Load(loader, run);
    }

    /// <summary>Runs in the scene of the levels, when all of it is awake. What it throws leads back to the lobby.</summary>
    protected abstract IEnumerator Load(LevelLoader loader, TRun run);
}
