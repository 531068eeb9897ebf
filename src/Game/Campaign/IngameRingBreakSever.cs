using Spindrift.Level;

namespace Spindrift.Campaign;

/// <summary>Records the player's best result in each campaign level, and reports results in generated levels to the generator.</summary>
public sealed class IngameRingBreakSever : AbstractIngameRingBreakSever
{
    SimpleLevelManager _levels = null!;
    AdaptiveLevelGenerator _generator = null!;

    public override int TrySaveMaxRingBreak(int level, int currentRing, int totalRings, bool wasGenerated)
    {
        var model = _levels.GetLevel(level);
        var best = Math.Min(model.BestRingsBroken(totalRings), totalRings);
        var wasCompleted = model.IsCompleted;
        if (currentRing >= best) model.TryToComplete(currentRing, totalRings);
        HasCompletedLevel = !wasCompleted && model.IsCompleted;
        var result = Math.Max(currentRing, best);
        // Otherwise a level would get easier for players who only come and go.
        if (!wasCompleted && wasGenerated && LevelManager.Instance is not { WasLeftEarly: true })
            _generator.RecordOutcome(LevelTuning.Current.generation, model.LevelNumber, result, totalRings, model.IsCompleted);
        return result;
    }

    protected override void Wake()
    {
        _levels = Resolver.Need<SimpleLevelManager>();
        _generator = Resolver.Need<AdaptiveLevelGenerator>();
    }

    /// <summary>Records the progress of a run that was interrupted by quitting the game, without counting an attempt.</summary>
    protected override void Quitting()
    {
        if (LevelManager.Instance is not { IsRunFinished: false, IsModeRun: false } run) return;
        var level = _levels.GetLevel(run.LevelNumber);
        if (run.CurrentRingID > level.BestRingsBroken(run.Rings.Length)) level.TryToComplete(run.CurrentRingID, run.Rings.Length);
    }
}
