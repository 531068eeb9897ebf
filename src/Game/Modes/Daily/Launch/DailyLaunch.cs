/*
 * Creates the run's HUD first, then loads its level and attaches a RunWatch to the loaded object.
 */
using Spindrift.Level;

namespace Spindrift.Modes;

/// <summary>Builds the level of an endless run and its HUD.</summary>
public abstract class DailyLaunch(InGameScenario scenario) : ModeLaunch<DailyLaunch.Launch>(scenario)
{
    public readonly record struct Launch(DailyRunSession? Session, int InitialRings);

    protected override IEnumerator Load(LevelLoader loader, Launch launch)
    {
        // A default Launch has no session, so nothing is built.
        if (launch.Session is not { } run) yield break;
        run.CreateHud().Create();
        yield return loader.LoadInfiniteAsync(run, launch.InitialRings);
        // Without a loaded level, no RunWatch is added.
        if (loader.IsLoaded) loader.Object.Add(new RunWatch(run));
    }
}
