/*
 * Reacts to a run's events by opening popups and passing the player's choices back to the session.
 * A cleared stage leads to the route tiles or the guardian, then through PickBoost to
 * ContinueWithRoute, which receives the choice only after the card window has closed. A finished
 * run leads, after a short delay, to the reward chest or a text summary, and from there to the
 * lobby. Listen connects all this and must be called before a run is created.
 */
using Spindrift.Meta;
using static Spindrift.Modes.DungeonText;

namespace Spindrift.Modes;

/// <summary>
/// Shows the screens of a staged run in its level. Between stages: the choice of route or the guardian, then a card. At the end: the chest,
/// or the summary of a lost run. Screens that cannot be shown are skipped.
/// </summary>
public sealed class DungeonRunFlow(DungeonManager manager)
{
    /// <summary>Real seconds for which the end of a run stays visible.</summary>
    const float ResultDelay = 1.2f;

    public static void LeaveToLobby() => ModeExit.LeaveToLobby();

    public void Listen()
    {
        // The cleared event belongs to the run, so each new run is subscribed to as it is created.
        // Calling Listen twice would show every screen twice.
        manager.OnRunCreated += run => run.OnStageCleared += OnStageCleared;
        manager.OnRunFinished += OnRunFinished;
    }

    /// <summary>
    /// Keeps events of a run that is not the current level's from opening popups over something
    /// else; false too when there is no level.
    /// </summary>
    static bool IsInLevel(DungeonRunSession run) => LevelManager.Instance?.DungeonSession == run;

    void OnStageCleared(DungeonRunSession run)
    {
        if (!IsInLevel(run)) return;
        if (run.NextIsBoss) ShowGuardian(run);
        else ShowRoutes(run);
    }

    internal void ShowRoutes(DungeonRunSession run)
    {
        DungeonChoicePopup.ShowTiles(Get("dng_route_title"), Get("dng_route_body", run.StageNumber + 1, run.StageCount),
            [Route(isDangerous: false), Route(isDangerous: true)]);

        DungeonChoicePopup.Tile Route(bool isDangerous)
        {
            var type = run.PeekNext(isDangerous).type;
            // Only the dangerous tile gets the warning style and the bonus keys. Both tiles
            // preview the type that PeekNext gives for their own route.
            return new(IconOf(type), TypeName(type), TypeDescription(type), Get(isDangerous ? "dng_route_dangerous" : "dng_route_normal"),
                () => ChooseRoute(run, isDangerous), isDangerous,
                isDangerous ? $"+{manager.Config.RiskKeys} <sprite name=\"{Icons.Key}\">" : "");
        }
    }

    static string IconOf(DungeonLevelType type) => type switch
    {
        DungeonLevelType.Spinners => Icons.Refresh,
        DungeonLevelType.Crusher => Icons.Rings,
        DungeonLevelType.Fortress => Icons.TabWorkshop,
        DungeonLevelType.Minefield => Icons.BombCard,
        DungeonLevelType.Spikes => Icons.SawCard,
        _ => Icons.TabHome,
    };

    void ChooseRoute(DungeonRunSession run, bool dangerous)
    {
        // Reported now, while the session is still on the cleared stage; the route itself waits
        // until a card is picked.
        DungeonAnalytics.RouteChosen(run, dangerous);
        PickBoost(run, () => run.ContinueWithRoute(dangerous));
    }

    internal void ShowGuardian(DungeonRunSession run)
    {
        // The same flag goes to ContinueWithRoute below, so the guardian shown is the one asked
        // for.
        var feature = run.PeekNext(dangerous: false).guardian;
        var description = Get($"dng_guardian_{feature}_desc", (int)MathF.Round(run.Params.guardianRageSeconds));
        DungeonChoicePopup.ShowTiles(Get("dng_guardian_title"), Get("dng_guardian_body"),
            [new(DungeonIcons.Boss, GuardianName(feature), description)],
            Get("dng_btn_next"), () => PickBoost(run, () => run.ContinueWithRoute(dangerous: false)));
    }

    /// <summary>
    /// Runs onPicked once the card window has closed, or at once when there is no offer manager, so
    /// that a missing screen does not hold up the run.
    /// </summary>
    void PickBoost(DungeonRunSession run, Action onPicked)
    {
        // The run may have ended while the popup was open, and then there is nothing to continue.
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
            // The event is static and fires for any such window, so the handler removes itself at
            // the first close. Otherwise a later window would continue this run again.
            UpgradeOffersWindow.OnAnyWindowClosed -= OnClosed;
            // The manager's counter was set to the free rerolls for this pick, so what it holds
            // now is what was left over.
            DungeonAnalytics.BoostPicked(run, offers.RefreshFreeCount);
            CoroutineRunner.Instance?.DelayedCall(onPicked, framesDelay: 1);
        }
    }

    void OnRunFinished(DungeonRunSession run)
    {
        if (!IsInLevel(run)) return;
        Resolver.Find<IBannerManager>()?.RequestHideBanner();
        // Unscaled, so the wait also passes while game time is slowed or stopped. The grant is
        // read when the delay ends, not when the run finishes.
        LevelManager.Instance!.Object.Later(ResultDelay, () => ShowResult(run, manager.LastGrant)).Unscaled();
    }

    internal void ShowResult(DungeonRunSession run, DungeonRewardGrant? grant)
    {
        // Without a grant or the popup factory, the text summary takes the chest's place.
        if (grant is null || Resolver.Find<InfinitePopupFactory>() is not { } popups)
        {
            ShowSummary(run, grant);
            return;
        }
        // The menu is remembered so that OnClosed can tell whether it is still there. The flag is
        // set by the popup's "again" action and read only at closing, so both ways out pass
        // through OnClosed.
        var (scene, goesAgain) = (BehaviourMenuWindows.Current, false);
        InfiniteRewardPopup.Closed += OnClosed;
        popups.ShowReward(new InfiniteRewardGrant
        {
            Chest = grant.ChestView, Mode = InfiniteRewardGrant.DungeonMode, Prizes = grant.Prizes, Keys = grant.RiskKeys,
            Title = Get("dng_win_title"),
            Subtitle = $"{Get("dng_chest_subtitle", DifficultyName(run.Difficulty))} · {Duration(run.ActiveSeconds)} · "
                + Get("dng_week_points", manager.Progress.WeekPoints),
            Again = (Get("dng_again"), () => goesAgain = true),
        });

        void OnClosed()
        {
            // A static event again: left subscribed, this handler would also answer the next
            // reward popup.
            InfiniteRewardPopup.Closed -= OnClosed;
            if (scene is not { Object.Active: true }) return;       // the chest also closes when its scene ends
            if (goesAgain) Again();
            else LeaveToLobby();
        }
    }

    internal void ShowSummary(DungeonRunSession run, DungeonRewardGrant? grant)
    {
        // A won run can end up here too, when the chest could not be shown. The grant may then be
        // null, and its keys and points are given as 0.
        var body = !run.IsWon
            ? Get("dng_lose_body", run.StageNumber, run.StageCount)
            : Get("dng_win_body", run.StageCount, Duration(run.ActiveSeconds), run.RiskPoints, grant?.RiskKeys ?? 0,
                grant?.WeeklyPoints ?? 0, manager.Progress.WeekPoints);
        // Dismissing the popup counts as going to the lobby, so the player is not left in the
        // finished level.
        DungeonChoicePopup.Show(Get(run.IsWon ? "dng_win_title" : "dng_lose_title"), body, Get("dng_again"), Again,
            Get("dng_to_lobby"), LeaveToLobby, onDismiss: LeaveToLobby, titleColor: run.IsWon ? Palette.Saffron : Palette.CoralHi);
    }

    void Again()
    {
        // Asked for before leaving, so the request is already in place when the lobby opens.
        manager.RequestReturnToWindow();
        LeaveToLobby();
    }
}
