/*
 * Sets up gallery scenes by driving the real manager and window instead of imitating them. Stage
 * builds the surroundings, AtTheGate puts the manager into a known state, and Walk plays a number
 * of stages before it opens the wanted screen. Some scenes then act on the open window after a
 * delay. All scenes work on the one resolved manager, so each has to reset what an earlier one
 * left.
 */
using Spindrift.Ads;
using Spindrift.Gallery;
using Spindrift.Level;
using Spindrift.Lobby;
using Shows = Spindrift.Modes.DungeonMapWindow.Screen;

namespace Spindrift.Modes;

/// <summary>Gallery scenes: the dungeon map, with real runs whose stages are marked as cleared.</summary>
static class DungeonMapScenes
{
    /// <summary>
    /// Stages are cleared in this order. A count of 4 ends at 3B, which makes 4C the next; 7 takes
    /// in the boss and completes the run.
    /// </summary>
    static readonly string[] s_redWay = [DungeonMapGraph.StartId, "1B", "2C", "3B", "4C", "5B", DungeonMapGraph.BossId];

    internal static IEnumerable<(string, Func<SceneObject>)> All =>
    [
        ("dungeon", static () => Stage(static _ => DungeonMapWindow.Show())),
        ("dungeon-guided", static () => Stage(static manager => Walk(manager, 0, Shows.Map), isGuided: true)),
        ("dungeon-guided-shop", static () => Stage(static manager => Walk(manager, 1, Shows.Shop), isGuided: true)),
        ("dungeon-guided-slots", static () => Stage(static manager => Walk(manager, 2, Shows.Shop), isGuided: true)),
        ("dungeon-stage", InStage),
        ("dungeon-map", static () => Stage(static manager => Walk(manager, 4, Shows.Map, next: "4C"))),
        ("dungeon-map-choice", static () => Stage(static manager => Walk(manager, 6, Shows.Map))),
        ("perk-shop", static () => Stage(static manager => Walk(manager, 4, Shows.Shop))),
        ("dungeon-victory", static () => Stage(static manager => Walk(manager, 7, Shows.Victory))),
        ("dungeon-victory-open", static () => Stage(static manager => Walk(manager, 7, Shows.Victory), then: OpenChest)),
        ("dungeon-chest", static () => Stage(static manager => Walk(manager, 7, Shows.Victory), then: OpenChestApart)),
        ("dungeon-received", static () => Stage(static manager => Walk(manager, 7, Shows.Victory), then: ListPrizes)),
        ("dungeon-defeat", static () => Stage(Lose)),
        ("dungeon-choice", static () => Stage(static _ => DungeonMapWindow.ShowTutorialRetry())),
        ("dungeon-rules", static () => Stage(static _ => ListRules())),
    ];

    /// <summary>
    /// The manager is reset inside the callback, so this happens when the scene opens and not when
    /// it is built. The delay gives the window time to appear, since the later action looks it up.
    /// </summary>
    static SceneObject Stage(Action<DungeonMapManager> open, bool isGuided = false, Action? then = null)
    {
        var scene = GalleryStage.Opening(FieldScenes.Field(), () => open(AtTheGate(isGuided)));
        scene.Add(AdsFeature.Managers());
        if (then != null) scene.Add(GalleryStage.Does(then, after: 0.8f));
        return scene;
    }

    /// <summary>The fifth stage of a run, in its level.</summary>
    static SceneObject InStage()
    {
        // The tuple is evaluated from left to right, so the level's context is built before the
        // manager is resolved.
        var (scene, manager) = (InGameContext.Build(), AtTheGate(isGuided: false));
        RunScenes.ComeALittleWay();
        Clear(manager, 4);
        // Clear leaves the shop of the last stage open; it is closed before the next stage is
        // selected.
        manager.CloseShop();
        if (manager.Select("4C")) DungeonManager.Await(manager.CurrentRun!, manager.CurrentRun!.PrepareLaunch()!);
        return scene;
    }

    static DungeonMapManager AtTheGate(bool isGuided)
    {
        var manager = Resolver.Need<DungeonMapManager>();
        Resolver.Need<IPrefs>().SetInt(ModeUnlock.UnlockedKeyPrefix + DungeonMapConfig.BlockKey, 1);
        // A run left by another scene is ended as lost, so that a new one can be started.
        // Resetting the free entries keeps repeated scenes from running out of them.
        if (manager.CurrentRun is { } left) left.Finish(won: false, DungeonMapLossReason.Exit);
        (manager.Today.tutorialDone, manager.Today.freeUsed) = (!isGuided, 0);
        if (!isGuided) return manager;
        Tutorials.AreShown = true;
        // Hints are shown once per launch, so a guided scene opened again would otherwise lack
        // them.
        DungeonScreen.ForgetHints();
        return manager;
    }

    static void Walk(DungeonMapManager manager, int stages, Shows screen, string next = "")
    {
        Clear(manager, stages);
        // The shop is left open only if it is wanted, since the window shows it only while the
        // run's state says it is open.
        if (screen != Shows.Shop) manager.CloseShop();
        manager.Select(next);
        DungeonMapWindow.Open(screen, inGame: screen == Shows.Shop);
    }

    /// <summary>Starts a run and clears a number of stages, spending the mana between them.</summary>
    static void Clear(DungeonMapManager manager, int stages)
    {
        // If no attempt can be started, nothing is cleared and the window chooses what to show
        // without a run.
        if (!manager.StartAttempt()) return;
        var run = manager.CurrentRun!;
        foreach (var id in s_redWay.Take(stages))
        {
            // Tries the offers of the shop opened at the end of the round before. The last shop
            // remains untouched for the caller, so four stages open four shops but go through the
            // offers of three.
            for (var i = 0; i < run.State.shop.offers.Count; i++) manager.Buy(i);
            manager.CloseShop();
            run.Select(id);
            run.PrepareLaunch();
            run.OnStageStarted();
            run.OnBallHit(48);
            ((IDungeonStageSession)run).OnStageCleared(default);
            manager.OpenShop();
        }
    }

    /// <summary>
    /// Clears three stages and fails in the fourth, 3B. The map opened by Walk is then replaced by
    /// the defeat screen.
    /// </summary>
    static void Lose(DungeonMapManager manager)
    {
        Walk(manager, 3, Shows.Map, next: "3B");
        manager.CurrentRun?.PrepareLaunch();
        manager.CurrentRun?.OnRunFailed(default(DungeonStageStats) with { ringsTotal = 14 });
        DungeonMapWindow.Open(Shows.Defeat, inGame: false);
    }

    /// <summary>
    /// Clicks the first active button below the window, so the scene depends on the order of
    /// buttons in the victory screen.
    /// </summary>
    static void OpenChest() => DungeonMapWindow.Current?.Object.AllBelow<PushButton>(inactive: false).FirstOrDefault()?.Click();

    static void OpenChestApart()
    {
        if (DungeonMapWindow.Current is not { } window) return;
        // Put goes past the window's own choice of screen, which would build a victory screen with
        // its usual chest view.
        window.Put(new DungeonVictoryScreen(window, Resolver.Need<DungeonMapManager>()) { ChestView = null });
        OpenChest();
    }

    static void ListPrizes()
    {
        // Needs a grant from a finished run; without one, or without a window, nothing happens.
        // This screen has no value in the window's enum, so it is put there directly.
        if (DungeonMapWindow.Current is { } window && Resolver.Need<DungeonMapManager>() is { LastGrant: { } grant } manager)
            window.Put(new DungeonReceivedScreen(window, manager, grant));
    }

    static void ListRules() => DungeonChoicePopup.ShowRules(Loc.Get("dngm_rules_title"), Palette.CoralHi,
    [
        new(DungeonIcons.Mana, Loc.Get("dngm_tut_bubble_mana")), new(Icons.TabCards, Loc.Get("dngm_tut_carry_body")),
        new(DungeonIcons.Boss, Loc.Get("dngm_tut_step_boss"), iconSize: 76),
    ], Loc.Get("dngm_ok"));
}
