using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Modes;

namespace Spindrift.Bench;

/// <summary>
/// Bytes that the mean frame of a run against the clock allocates, of those in which no ring is hit or passed and no text of its HUD
/// changes.
/// </summary>
sealed class TimedGarbage() : Figure("frame.garbage.timed", "bytes")
{
    const int Frames = 1800;
    const float Frame = 1 / 60f;

    readonly Painter _painter = new();
    Game? _game;

    protected override double Round()
    {
        _game ??= Begin();
        var run = Resolver.Need<TimeAttackManager>().CurrentRun!;
        var labels = Find.First<TimeAttackHud>()!.Object.AllBelow<Label>(inactive: true);
        run.Timer.Restore(run.Timer.ElapsedMs, bonus: run.Timer.ElapsedMs, penalty: 0, extend: 0, extendsUsed: 0);
        long bytes = 0;
        var count = 0;
        for (var i = 0; i < Frames; i++)
        {
            var (hitPoints, texts, before) = (BusyRun.HitPoints, Texts(labels), GC.GetAllocatedBytesForCurrentThread());
            PlayFrame();
            var made = GC.GetAllocatedBytesForCurrentThread() - before;
            if (BusyRun.HitPoints != hitPoints || Texts(labels) != texts) continue;
            bytes += made;
            count++;
        }
        return LevelManager.Instance!.IsActive && count > 0 ? (double)bytes / count : throw new InvalidOperationException("the run stands");
    }

    static string Texts(List<Label> labels) => string.Concat(labels.Select(static label => label.Text));

    /// <summary>A real launch, in rings that neither break nor shrink.</summary>
    Game Begin()
    {
        _game = BusyRun.Headless(Lobby.LobbyContext.Name);
        var mode = Resolver.Need<TimeAttackManager>();
        Resolver.Need<IPrefs>().SetInt(ModeUnlock.UnlockedKeyPrefix + TimeAttackConfig.BlockKey, 1);
        Until(() => mode.StartRun(ignoreAttemptLimit: true));
        Until(static () => LevelManager.Instance is { IsActive: true });
        BusyRun.Enclose();
        Until(static () => LevelManager.Instance is { IsActive: true });
        for (var i = 0; i < 600; i++) PlayFrame();
        return _game;
    }

    void Until(Func<bool> isSo)
    {
        for (var i = 0; !isSo(); i++)
        {
            if (i > 3600) throw new InvalidOperationException("no run began within a minute");
            _game!.MainThread.AwaitWorkers(TimeSpan.FromSeconds(1));
            PlayFrame();
        }
    }

    void PlayFrame()
    {
        _game!.Step(Frame);
        _game.View.Fill(_painter);
    }
}
