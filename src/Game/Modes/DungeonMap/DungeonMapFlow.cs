namespace Spindrift.Modes;

/// <summary>What the level shows when a stage of the map is over: the shop, another try, or the result.</summary>
public sealed class DungeonMapFlow(DungeonMapManager manager)
{
    /// <summary>Real seconds in which the end of a stage is seen.</summary>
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

    /// <summary>Not so a run that ends as it is restored; the lobby tells of that.</summary>
    static bool IsInLevel(DungeonMapRun run) => LevelManager.Instance?.DungeonSession == run;

    static void ShowSoon(DungeonMapWindow.Screen screen)
    {
        HideBanner();
        CoroutineRunner.Instance?.DelayedCall(() => DungeonMapWindow.ShowInGame(screen), ResultDelay, ignoreTimeScale: true);
    }

    static void HideBanner() => Resolver.Find<IBannerManager>()?.RequestHideBanner();
}
