using Spindrift.Gallery;

namespace Spindrift.Modes;

/// <summary>Gallery scenes: runs of the daily modes.</summary>
static class DailyRunScenes
{
    /// <summary>The second run of a day, after a poor first one.</summary>
    internal static SceneObject Infinite()
    {
        var mode = Resolver.Need<InfiniteManager>();
        mode.Progress.DebugSetBest(InfiniteLeaderboardPeriod.Day, 2);
        mode.Progress.DebugSetBest(InfiniteLeaderboardPeriod.Week, 41);
        var scene = RunScenes.Hud();
        mode.Stage();
        return scene;
    }

    internal static SceneObject InfiniteBest() => Rushing(Infinite());

    internal static SceneObject InfiniteRevive() => When(Infinite(), static () => LevelManager.Instance!.DestroyPlayer("crush"));

    internal static SceneObject TimeAttack()
    {
        var mode = Resolver.Need<TimeAttackManager>();
        mode.Progress.DebugSetBest(InfiniteLeaderboardPeriod.Day, 102_300);
        var scene = RunScenes.Hud();
        mode.Stage();
        return scene;
    }

    /// <summary>Today's rings of both modes.</summary>
    internal static SceneObject Rings() => GalleryStage.Showing(
        new InfiniteRingsBackground().At(252, 280, 576, 576),
        new InfiniteRingsBackground { Mode = Resolver.Find<TimeAttackManager>() }.At(252, 1060, 576, 576));

    /// <summary>A combo, and the message that the run has no more keys.</summary>
    internal static SceneObject Combo()
    {
        var scene = Rushing(TimeAttack());
        return When(scene, static () =>
        {
            Resolver.Need<TimeAttackManager>().CurrentRun!.GrantKeys(int.MaxValue);
            Resolver.Find<ILobbyBar>()?.ShowMessage(true);
        });
    }

    /// <summary>The last seconds of a run, and the offer of more time.</summary>
    internal static SceneObject TimeUp() => When(TimeAttack(), static () =>
    {
        var timer = Resolver.Need<TimeAttackManager>().CurrentRun!.Timer;
        timer.Restore(elapsed: 72_400, bonus: 73_900 - timer.StartMs, penalty: 0, extend: 0, extendsUsed: 0);
    });

    /// <summary>The result of a run that was left after beating the day's best.</summary>
    internal static SceneObject InfiniteResult()
    {
        var scene = Infinite();
        var mode = Resolver.Need<InfiniteManager>();
        mode.Progress.DebugSetBest(InfiniteLeaderboardPeriod.Day, 34);
        DailyScenes.Unlock();
        Resolver.Need<IGlobalVariables>().AddCurrency(mode.Attempts.Ticket, 2, save: false);
        return When(scene, () =>
        {
            mode.CurrentRun!.AddCoinTally(250);
            End(rings: 43);
        });
    }

    /// <summary>The result of a run on a day that has paid nearly all of its coins, for a player without a ticket.</summary>
    internal static SceneObject TimeAttackResult() => When(TimeAttack(), static () =>
    {
        var mode = Resolver.Need<TimeAttackManager>();
        DailyScenes.Unlock();
        mode.Progress.RecordRun(InfiniteClock.UtcNow, resultMs: 102_300, escapeKeys: 0, countedCoins: mode.Config.CoinPayout.DayCap - 15,
            countsForTables: true, keysDayKey: null);
        mode.CurrentRun!.Timer.Restore(elapsed: 164_200, bonus: 120_000, penalty: 0, extend: 0, extendsUsed: 0);
        mode.CurrentRun.AddCoinTally(250);
        End(rings: 38);
    });

    static void End(int rings)
    {
        for (var i = 0; i < rings; i++) Break();
        LevelManager.Instance!.ExitLevelFromMenu();
    }

    /// <summary>Breaks a dozen rings, one after the other.</summary>
    static SceneObject Rushing(SceneObject scene) => When(scene, () =>
    {
        for (var i = 0; i < 12; i++) scene.Later(0.55f * i, Break);
    });

    static void Break()
    {
        if (LevelManager.Instance is not { IsActive: true } level) return;
        var ring = level.Rings[level.CurrentRingID];
        ring.Kill();
        ring.Active(false);
        level.CalculateCurrentRing();
    }

    /// <summary>Runs an action once play has begun.</summary>
    static SceneObject When(SceneObject scene, Action act)
    {
        LevelManager.OnLevelConstructionAction += Begun;
        return scene;

        void Begun()
        {
            LevelManager.OnLevelConstructionAction -= Begun;
            scene.Later(0.1f, act);
        }
    }
}
