using Spindrift.Level;

namespace Spindrift.Campaign;

/// <summary>Keeps how far the player has come in each campaign level; the generator learns from levels that it made.</summary>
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
        var result = Math.Max(currentRing, best);
        if (!wasCompleted && wasGenerated)
            _generator.RecordOutcome(LevelTuning.Current.generation, model.LevelNumber, result, totalRings, model.IsCompleted);
        return result;
    }

    protected override void Wake()
    {
        _levels = Resolver.Need<SimpleLevelManager>();
        _generator = Resolver.Need<AdaptiveLevelGenerator>();
    }

    /// <summary>A run that the end of the game cuts short, even at a revive, counts as far as it came, but not as an attempt.</summary>
    protected override void Quitting()
    {
        if (LevelManager.Instance is not { IsRunFinished: false, IsModeRun: false } run) return;
        var level = _levels.GetLevel(run.LevelNumber);
        if (run.CurrentRingID > level.BestRingsBroken(run.Rings.Length)) level.TryToComplete(run.CurrentRingID, run.Rings.Length);
    }
}
