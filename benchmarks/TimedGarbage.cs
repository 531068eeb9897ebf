using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Modes;

namespace Spindrift.Bench;

/// <summary>
/// Bytes that the mean frame of a run against the clock allocates, of those in which no ring is hit or passed, no text of its HUD
/// changes and the run is not saved.
/// </summary>
sealed class TimedGarbage() : Figure("frame.garbage.timed", "bytes")
{
    const int Frames = 1800, SavesEvery = (int)(1000 * DailyRunSession.AutosavePeriod);

    HeadlessGame? _game;

    protected override double Round()
    {
        _game ??= Begin();
        var run = Resolver.Need<TimeAttackManager>().CurrentRun!;
        var texts = new TextWatch(Find.First<TimeAttackHud>()!.Object, inactive: true);
        run.Timer.Restore(run.Timer.ElapsedMs, bonus: run.Timer.ElapsedMs, penalty: 0, extend: 0, extendsUsed: 0);
        long bytes = 0;
        var count = 0;
        for (var i = 0; i < Frames; i++)
        {
            var (hitPoints, made) = (BusyRun.HitPoints, _game.WeighFrame());
            if (texts.HasNews() || BusyRun.HitPoints != hitPoints || run.Timer.ElapsedMs % SavesEvery == 0) continue;
            bytes += made;
            count++;
        }
        return LevelManager.Instance!.IsActive && count > 0 ? (double)bytes / count : throw new InvalidOperationException("the run stands");
    }

    /// <summary>A real launch, in rings that neither break nor shrink.</summary>
    static HeadlessGame Begin()
    {
        var game = new HeadlessGame(Lobby.LobbyContext.Name);
        var mode = Resolver.Need<TimeAttackManager>();
        Resolver.Need<IPrefs>().SetInt(ModeUnlock.UnlockedKeyPrefix + TimeAttackConfig.BlockKey, 1);
        game.Until(() => mode.StartRun(ignoreAttemptLimit: true));
        game.Until(static () => LevelManager.Instance is { IsActive: true });
        BusyRun.Enclose();
        game.Until(static () => LevelManager.Instance is { IsActive: true });
        game.PlayFrames(600);
        return game;
    }
}
