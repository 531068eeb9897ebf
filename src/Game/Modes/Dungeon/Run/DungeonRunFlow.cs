using Spindrift.Meta;
using static Spindrift.Modes.DungeonText;

namespace Spindrift.Modes;

/// <summary>
/// Shows the screens of a staged run in its level. Between stages: the choice of route or the guardian, then a card. At the end: the chest,
/// then the summary. Screens that cannot be shown are skipped.
/// </summary>
public sealed class DungeonRunFlow(DungeonManager manager)
{
    /// <summary>Real seconds for which the end of a run stays visible.</summary>
    const float ResultDelay = 1.2f;

    public static void LeaveToLobby() => ModeExit.LeaveToLobby();

    public void Listen()
    {
        manager.OnRunCreated += run => run.OnStageCleared += OnStageCleared;
        manager.OnRunFinished += OnRunFinished;
    }

    static bool IsInLevel(DungeonRunSession run) => LevelManager.Instance?.DungeonSession == run;

    void OnStageCleared(DungeonRunSession run)
    {
        if (!IsInLevel(run)) return;
        if (run.NextIsBoss) ShowGuardian(run);
        else ShowRoutes(run);
    }

    internal void ShowRoutes(DungeonRunSession run)
    {
        var (normal, dangerous) = (run.PeekNext(dangerous: false).type, run.PeekNext(dangerous: true).type);
        DungeonChoicePopup.Show(Get("dng_route_title"),
            Get("dng_route_body", run.StageNumber + 1, run.StageCount,
                TypeName(normal), TypeDescription(normal), TypeName(dangerous), TypeDescription(dangerous)),
            Get("dng_route_normal", TypeName(normal)), () => ChooseRoute(run, dangerous: false),
            Get("dng_route_dangerous", TypeName(dangerous)), () => ChooseRoute(run, dangerous: true));
    }

    void ChooseRoute(DungeonRunSession run, bool dangerous)
    {
        DungeonAnalytics.RouteChosen(run, dangerous);
        PickBoost(run, () => run.ContinueWithRoute(dangerous));
    }

    internal void ShowGuardian(DungeonRunSession run)
    {
        var feature = run.PeekNext(dangerous: false).guardian;
        var description = Get($"dng_guardian_{feature}_desc", (int)MathF.Round(run.Params.guardianRageSeconds));
        DungeonChoicePopup.Show(Get("dng_guardian_title"), Get("dng_guardian_body", GuardianName(feature), description),
            Get("dng_btn_next"), () => PickBoost(run, () => run.ContinueWithRoute(dangerous: false)));
    }

    void PickBoost(DungeonRunSession run, Action onPicked)
    {
        if (run.IsFinished) return;
        if (UpgradeOfferManager.Instance is not { } offers)
        {
            onPicked();
            return;
        }
        offers.RefreshFreeCount = manager.Config.FreeRerollsPerPick;
        UpgradeOffersWindow.OnAnyWindowClosed += OnClosed;
        Resolver.Need<IGlobalStatesController>().ShowBehaviourWindows(BehaviourWindows.CardOffers);

        void OnClosed()
        {
            UpgradeOffersWindow.OnAnyWindowClosed -= OnClosed;
            DungeonAnalytics.BoostPicked(run, offers.RefreshFreeCount);
            CoroutineRunner.Instance?.DelayedCall(onPicked, framesDelay: 1);
        }
    }

    void OnRunFinished(DungeonRunSession run)
    {
        if (!IsInLevel(run)) return;
        Resolver.Find<IBannerManager>()?.RequestHideBanner();
        LevelManager.Instance!.Object.Later(ResultDelay, () => ShowResult(run, manager.LastGrant)).Unscaled();
    }

    internal void ShowResult(DungeonRunSession run, DungeonRewardGrant? grant)
    {
        if (grant is null || Resolver.Find<InfinitePopupFactory>() is not { } popups)
        {
            ShowSummary(run, grant);
            return;
        }
        var scene = BehaviourMenuWindows.Current;
        InfiniteRewardPopup.Closed += OnClosed;
        popups.ShowReward(new InfiniteRewardGrant
        {
            Chest = grant.ChestView, Mode = InfiniteRewardGrant.DungeonMode, Prizes = grant.Prizes, Keys = grant.RiskKeys,
            Subtitle = Get("dng_chest_subtitle", DifficultyName(run.Difficulty)),
        });

        void OnClosed()
        {
            InfiniteRewardPopup.Closed -= OnClosed;
            if (scene is { Object.Active: true }) ShowSummary(run, grant);      // the chest also closes when its scene ends
        }
    }

    internal void ShowSummary(DungeonRunSession run, DungeonRewardGrant? grant)
    {
        var body = !run.IsWon
            ? Get("dng_lose_body", run.StageNumber, run.StageCount)
            : Get("dng_win_body", run.StageCount, Duration(run.ActiveSeconds), run.RiskPoints, grant?.RiskKeys ?? 0,
                grant?.WeeklyPoints ?? 0, manager.Progress.WeekPoints);
        DungeonChoicePopup.Show(Get(run.IsWon ? "dng_win_title" : "dng_lose_title"), body, Get("dng_again"), Again,
            Get("dng_to_lobby"), LeaveToLobby, onDismiss: LeaveToLobby, titleColor: run.IsWon ? Palette.Saffron : Palette.CoralHi);
    }

    void Again()
    {
        manager.RequestReturnToWindow();
        LeaveToLobby();
    }
}
