namespace Spindrift.Modes;

/// <summary>Shows the next screen in the level when a stage of the map is over: the shop, another try, or the result.</summary>
public sealed class DungeonMapFlow(DungeonMapManager manager)
{
    /// <summary>Real seconds for which the end of a stage stays visible.</summary>
    const float ResultDelay = 1.2f;

    public static void LeaveToLobby()
    {
        DungeonManager.PauseExperience(false);
        ModeExit.LeaveToLobby();
    }

    public void Listen()
    {
        manager.OnRunFinished += OnRunFinished;
        manager.OnRunReplaced += OnRunReplaced;
        manager.OnRunCreated += run =>
        {
            run.OnStageCleared += OnStageCleared;
            run.OnTutorialStageFailed += OnTutorialStageFailed;
        };
    }

    void OnStageCleared(DungeonMapRun run)
    {
        if (!IsInLevel(run)) return;
        HideBanner();
        manager.OpenShop();
        DungeonMapWindow.ShowInGame(DungeonMapWindow.Screen.Shop);
    }

    void OnTutorialStageFailed(DungeonMapRun run)
    {
        if (!run.TutorialExited)
        {
            ShowSoon(DungeonMapWindow.Screen.TutorialRetry);
            return;
        }
        manager.RequestReturnToWindow();
        LeaveToLobby();
    }

    static void OnRunReplaced()
    {
        if (DungeonMapWindow.Current is not { Shown: DungeonMapWindow.Screen.Map or DungeonMapWindow.Screen.Shop } window) return;
        if (window.InGame) window.LeaveToLobby(returnToWindow: true);
        else window.ShowScreen(window.Shown);
    }

    static void OnRunFinished(DungeonMapRun run)
    {
        if (IsInLevel(run)) ShowSoon(run.IsWon ? DungeonMapWindow.Screen.Victory : DungeonMapWindow.Screen.Defeat);
    }

    /// <summary>
    /// Whether the run's level is loaded. If not, because the run ended while being restored, the lobby reports the result.
    /// </summary>
    static bool IsInLevel(DungeonMapRun run) => LevelManager.Instance?.DungeonSession == run;

    static void ShowSoon(DungeonMapWindow.Screen screen)
    {
        HideBanner();
        CoroutineRunner.Instance?.DelayedCall(() => DungeonMapWindow.ShowInGame(screen), ResultDelay, ignoreTimeScale: true);
    }

    static void HideBanner() => Resolver.Find<IBannerManager>()?.RequestHideBanner();
}
