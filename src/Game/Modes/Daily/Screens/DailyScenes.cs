/*
 * Builds gallery scenes by putting the modes into a chosen state and then opening their real
 * windows. Most entries go through InLobby, which unlocks the modes, builds a lobby and runs the
 * given action after a delay of 0.3. The actions write sample bests or day results into the modes'
 * progress first and open a window last. The icon is shown without a lobby, and the run results
 * come from DailyRunScenes.
 */
using Spindrift.Lobby;

namespace Spindrift.Modes;

/// <summary>Gallery scenes: the screens of the daily modes, over the lobby of a player who has unlocked them all.</summary>
static class DailyScenes
{
    internal static IEnumerable<(string, Func<SceneObject>)> All =>
    [
        ("infinite-window", static () => InLobby(static () => Played(Infinite, 49, DailyLook.Infinite))),
        ("infinite-new", static () => InLobby(static () => DailyLook.Infinite.ShowMain())),
        ("infinite-week", static () => InLobby(Week)),
        ("infinite-unclaimed", static () => InLobby(Unclaimed)),
        ("infinite-rewards", static () => InLobby(Rewards)),
        ("infinite-unlocked", static () => InLobby(static () => Resolver.Need<InfinitePopupFactory>().ShowWindow(InfinitePopups.Unlocked))),
        ("infinite-summary", static () => InLobby(static () => Summary(Infinite, DailyLook.Infinite, best: 58, place: 1))),
        ("infinite-chest", static () => InLobby(static () => Reward(place: 1))),
        ("infinite-keys", static () => InLobby(static () => Reward(place: 7))),
        ("infinite-icon", Icon),
        ("infinite-result", DailyRunScenes.InfiniteResult),
        ("time-attack-window", static () => InLobby(static () => Played(Timed, 187_400, DailyLook.TimeAttack))),
        ("time-attack-top", static () => InLobby(Top)),
        ("time-attack-unlocked",
            static () => InLobby(static () => Resolver.Need<TimeAttackPopupFactory>().ShowWindow(TimeAttackPopups.Unlocked))),
        ("time-attack-summary", static () => InLobby(static () => Summary(Timed, DailyLook.TimeAttack, best: 142_300, place: 96))),
        ("time-attack-result", DailyRunScenes.TimeAttackResult),
        ("duel-window", static () => InLobby(Duels)),
        ("duel-button", static () => InLobby(static () => { })),
        ("duel-rules", static () => InLobby(static () => Resolver.Need<DuelTablePopupFactory>().ShowRules())),
        ("duel-summary", static () => InLobby(static () => Summary(Resolver.Need<DuelTable>(), DailyLook.Duel, best: 1162, place: 4))),
    ];

    /// <summary>
    /// Resolved at each use rather than kept, so that a scene works with the manager registered
    /// when it runs.
    /// </summary>
    static InfiniteManager Infinite => Resolver.Need<InfiniteManager>();

    static TimeAttackManager Timed => Resolver.Need<TimeAttackManager>();

    static SceneObject InLobby(Action open)
    {
        // Must come before the lobby is built: the duel view, for one, is added only if duels are
        // unlocked at that moment.
        Unlock();
        return LobbyContext.Build().With(GalleryStage.Does(open, after: 0.3f));
    }

    internal static void Unlock()
    {
        foreach (var key in (string[])[InfiniteConfig.BlockKey, TimeAttackConfig.BlockKey, DuelTableConfig.BlockKey])
            Resolver.Need<IPrefs>().SetInt(ModeUnlock.UnlockedKeyPrefix + key, 1);
    }

    static SceneObject Icon()
    {
        // InLobby is bypassed here, so the unlock is called directly and the popup factory, which
        // a lobby would get from DailyScreensFeature, is added by hand.
        Unlock();
        return GalleryStage.Showing(new InfiniteLobbyIcon(Infinite).Object.In(480, 860, 120, 190)).With(new BehaviourMenuWindows())
            .With(new InfinitePopupFactory());
    }

    static void Played(IDailyRunMode mode, int best, DailyLook look)
    {
        // The best has to be stored before the window opens, and it goes into both periods so that
        // neither is left without it.
        foreach (var period in Periods.Both) mode.Progress.DebugSetBest(period, best);
        look.ShowMain();
    }

    static void Week()
    {
        // Only the week gets a best here, in contrast to Played, and the window opens directly on
        // that tab.
        Infinite.Progress.DebugSetBest(InfiniteLeaderboardPeriod.Week, 52);
        Resolver.Need<InfinitePopupFactory>().ShowMain(InfiniteTab.Week);
    }

    static void Unclaimed()
    {
        // Yesterday's result and the used attempt must be in place before Played, which ends by
        // opening the window.
        Yesterday(Infinite, best: 52, place: 3);
        Infinite.Progress.ConsumeAttempt();
        Played(Infinite, 71, DailyLook.Infinite);
    }

    static void Rewards() => Resolver.Need<InfinitePopupFactory>().ShowWindow(InfinitePopups.Main, static window =>
        (window as DailyWindow)?.ToggleRewards());

    /// <summary>Shows the window after a failed launch, with the player's row pinned and the first chest's contents.</summary>
    static void Top()
    {
        Timed.Progress.DebugSetBest(InfiniteLeaderboardPeriod.Day, 120_000);
        TimeAttackManager.NotifyLaunchFailed();
        Resolver.Need<TimeAttackPopupFactory>().ShowWindow(TimeAttackPopups.Main, static window =>
        {
            // A null window, one of another type or one without a table tab ends the callback
            // here, and the scene keeps the window as it opened.
            if (window is not DailyWindow { TableTab.Rows: var rows }) return;
            // Back to the default offset first, then the first active button named "Chest" is
            // clicked; if there is none, nothing is.
            rows.Scroll.Offset = default;
            rows.Scroll.Content.AllBelow<Button>(inactive: false).Find(static button => button.Object.Name == "Chest")?.Click();
        });
    }

    static void Duels()
    {
        // Records a duel at the present time and rating, so that the window has an entry to show.
        Resolver.Need<DuelTable>().Progress.RecordDuel(InfiniteClock.UtcNow, DuelRating.Current);
        DailyLook.Duel.ShowMain();
    }

    /// <summary>
    /// The day key is that of one day before now, and the reward index is worked out from the place
    /// by the mode's own rewards, so the stored result agrees with what that place earns.
    /// </summary>
    static void Yesterday(DailyMode mode, int best, int place) => mode.Progress.AddDayResult(new InfiniteDayResult
    {
        dayKey = InfiniteClock.DayKey(InfiniteClock.UtcNow.AddDays(-1)), best = best, place = place,
        rewardIndex = mode.Rewards.RewardIndex(place),
    });

    static void Summary(DailyMode mode, DailyLook look, int best, int place)
    {
        // The result must be stored first, because the summary closes itself at once when there is
        // no day to show.
        Yesterday(mode, best, place);
        look.Popups()!.ShowSummary();
    }

    static void Reward(int place)
    {
        // The place must be one that the config rewards; the gallery uses 1 and 7.
        var reward = Infinite.Config.GetPlaceReward(place)!;
        // The prizes are filled in here from the chest's contents; a reward without a chest gets
        // an empty list, so the popup shows just the goods in the grant itself.
        var grant = InfiniteRewardGrant.Preview(reward, Infinite.Config);
        (grant.Place, grant.Prizes) = (place, reward.HasChest ? ModeChest.Grant(reward.ChestContent) : []);
        InfiniteRewardPopup.Show(grant);
    }
}
