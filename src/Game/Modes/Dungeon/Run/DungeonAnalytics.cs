/*
 * Builds and sends one event for each step of a run, reading its values from the session at the
 * moment of the call. They all start from Report, so each carries the run's difficulty. Callers
 * must report before the session moves on, or the stage numbers would be those of the next stage.
 */
namespace Spindrift.Modes;

/// <summary>Analytics events of the staged dungeon. Stages count from 1, and times are whole seconds.</summary>
public static class DungeonAnalytics
{
    public static void RunStarted(DungeonRunSession run, string entryMethod) =>
        Report("run_start", run).With("entry", entryMethod).With("seed", run.Plan.Seed).With("base_dps", (int)run.Params.baseDps).Send();

    public static void StageEnd(DungeonRunSession run, DungeonStageStats stats, bool cleared)
    {
        var stage = run.CurrentStage;
        // The guardian is filled in only for a boss stage. The cast drops fractions, so 59.9
        // seconds are sent as 59.
        Report("stage_end", run).With("stage", run.StageNumber).With("type", $"{stage.type}").With("dangerous", stage.dangerous)
            .With("boss", stage.isBoss ? $"{stage.guardian}" : "").With("cleared", cleared).With("exited", stats.exitedFromMenu)
            .With("seconds", (int)stats.seconds).With("rings", stats.ringsPassed).With("rings_total", stats.ringsTotal)
            .With("revives", stats.revives).Send();
    }

    /// <summary>
    /// Describes the stage about to be entered, hence the + 1 and PeekNext; it must be called
    /// before ContinueWithRoute.
    /// </summary>
    public static void RouteChosen(DungeonRunSession run, bool dangerous) => Report("route", run)
        .With("stage", run.StageNumber + 1).With("dangerous", dangerous).With("type", $"{run.PeekNext(dangerous).type}").Send();

    public static void BoostPicked(DungeonRunSession run, int freeRerollsLeft) =>
        Report("boost_pick", run).With("stage", run.StageNumber).With("free_rerolls_left", freeRerollsLeft).Send();

    public static void RunEnd(DungeonRunSession run) => Report("run_end", run)
        .With("won", run.IsWon).With("exited", run.ExitedFromMenu).With("stage", run.StageNumber).With("seconds", (int)run.ActiveSeconds)
        .With("risk", run.RiskPoints).With("revives", run.Revives).Send();

    /// <summary>
    /// Adds the common prefix, so "route" is sent as "dungeon_route".
    /// </summary>
    static ModeReport Report(string name, DungeonRunSession run) => new ModeReport("dungeon_" + name).With("difficulty", run.Difficulty);
}
