using Spindrift.Level;

namespace Spindrift.Modes;

/// <summary>The way into the first stage, which both kinds of dungeon share.</summary>
public sealed partial class DungeonManager
{
    /// <summary>An empty one has no session.</summary>
    public readonly record struct Launch(IDungeonStageSession? Session, LevelRingsModel? FirstStage);

    /// <summary>The level of either kind did not come about.</summary>
    public static event Action OnLaunchFailed
    {
        add => Pending.Failed += value;
        remove => Pending.Failed -= value;
    }

    static DungeonLaunch Pending => Game.Shared<DungeonLaunch>();

    /// <summary>Whether the level is being entered. If not, <see cref="OnLaunchFailed"/> has been told.</summary>
    public static bool Enter(IDungeonStageSession session, LevelRingsModel firstStage) => Pending.Start(new Launch(session, firstStage));

    public static void SetPendingLaunch(IDungeonStageSession session, LevelRingsModel firstStage) =>
        Pending.Hold(new Launch(session, firstStage));

    public static Launch ConsumePendingLaunch() => Pending.Take();

    public static void NotifyLaunchFailed() => Pending.NotifyLaunchFailed();

    /// <summary>For the gallery: the scene of the levels that is built next plays this stage.</summary>
    internal static void Await(IDungeonStageSession session, LevelRingsModel firstStage) => Pending.Await(new Launch(session, firstStage));

    /// <summary>Cards come between the stages of a dungeon, never by experience.</summary>
    internal static void PauseExperience(bool paused) => ExperianceController.Instance?.SetPausedForDungeon(paused);

    sealed class DungeonLaunch() : ModeLaunch<Launch>(InGameScenario.Dungeon)
    {
        protected override IEnumerator Load(LevelLoader loader, Launch run)
        {
            if (run.Session is null) yield break;
            PauseExperience(true);      // not before: the lobby has no such bar
            yield return loader.LoadDungeonStageAsync(run.Session, run.FirstStage);
        }
    }
}
