using Spindrift.Gallery;

namespace Spindrift.Modes;

/// <summary>Runs of the daily modes for the gallery.</summary>
static class DailyRunScenes
{
    /// <summary>The second run of a day, which soon beats the first.</summary>
    internal static SceneObject Infinite()
    {
        var mode = Resolver.Need<InfiniteManager>();
        mode.Progress.DebugSetBest(InfiniteLeaderboardPeriod.Day, 2);
        mode.Progress.DebugSetBest(InfiniteLeaderboardPeriod.Week, 41);
        var scene = RunScenes.Hud();
        mode.Stage();
        return scene;
    }

    internal static SceneObject InfiniteRevive() => When(Infinite(), static () => LevelManager.Instance!.DestroyPlayer("crush"));

    internal static SceneObject TimeAttack()
    {
        var mode = Resolver.Need<TimeAttackManager>();
        mode.Progress.DebugSetBest(InfiniteLeaderboardPeriod.Day, 102_300);
        var scene = RunScenes.Hud();
        mode.Stage();
        return scene;
    }

    /// <summary>The last seconds of a run, and the offer of more.</summary>
    internal static SceneObject TimeUp() => When(TimeAttack(), static () =>
    {
        var timer = Resolver.Need<TimeAttackManager>().CurrentRun!.Timer;
        timer.Restore(elapsed: 72_400, bonus: 73_900 - timer.StartMs, penalty: 0, extend: 0, extendsUsed: 0);
    });

    /// <summary>Once play has begun.</summary>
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
