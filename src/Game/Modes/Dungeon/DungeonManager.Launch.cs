using Spindrift.Level;

namespace Spindrift.Modes;

/// <summary>The launch of the first stage, shared by both kinds of dungeon.</summary>
public sealed partial class DungeonManager
{
    /// <summary>A run and its first stage. The default value has no session.</summary>
    public readonly record struct Launch(IDungeonStageSession? Session, LevelRingsModel? FirstStage);

    /// <summary>Raised when the level could not be entered, for either kind of dungeon.</summary>
    public static event Action OnLaunchFailed
    {
        add => Pending.Failed += value;
        remove => Pending.Failed -= value;
    }

    static DungeonLaunch Pending => Game.Shared<DungeonLaunch>();

    /// <summary>
    /// Starts the first stage. Returns whether its level is being entered; if not, <see cref="OnLaunchFailed"/> was raised.
    /// </summary>
    public static bool Enter(IDungeonStageSession session, LevelRingsModel firstStage) => Pending.Start(new Launch(session, firstStage));

    public static void SetPendingLaunch(IDungeonStageSession session, LevelRingsModel firstStage) =>
        Pending.Hold(new Launch(session, firstStage));

    public static Launch ConsumePendingLaunch() => Pending.Take();

    public static void NotifyLaunchFailed() => Pending.NotifyLaunchFailed();

    /// <summary>Prepares a stage for the gallery, which builds the scene of the levels next.</summary>
    internal static void Await(IDungeonStageSession session, LevelRingsModel firstStage) => Pending.Await(new Launch(session, firstStage));

    /// <summary>Pauses the experience bar, since dungeons offer cards between stages instead.</summary>
    internal static void PauseExperience(bool paused) => ExperianceController.Instance?.SetPausedForDungeon(paused);

    sealed class DungeonLaunch() : ModeLaunch<Launch>(InGameScenario.Dungeon)
    {
        protected override IEnumerator Load(LevelLoader loader, Launch run)
        {
            if (run.Session is null) yield break;
            PauseExperience(true);      // not earlier, since the lobby has no experience bar
            yield return loader.LoadDungeonStageAsync(run.Session, run.FirstStage);
        }
    }
}
