using Spindrift.Ads;
using Spindrift.Gallery;
using Shows = Spindrift.Modes.DungeonMapWindow.Screen;

namespace Spindrift.Modes;

/// <summary>The dungeon map in the gallery. Its runs are real ones, whose stages are said to be cleared.</summary>
static class DungeonMapScenes
{
    static readonly string[] s_redWay = [DungeonMapGraph.StartId, "1B", "2C", "3B", "4C", "5B", DungeonMapGraph.BossId];

    internal static IEnumerable<(string, Func<SceneObject>)> All =>
    [
        ("dungeon", static () => Stage(static _ => DungeonMapWindow.Show())),
        ("dungeon-guided", static () => Stage(static manager => Walk(manager, 0, Shows.Map), isGuided: true)),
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
        ("dungeon-buttons", Buttons),
    ];

    static SceneObject Stage(Action<DungeonMapManager> open, bool isGuided = false, Action? then = null)
    {
        var scene = GalleryStage.Opening(FieldScenes.Field(), () =>
        {
            var manager = Resolver.Need<DungeonMapManager>();
            var variables = Resolver.Need<IGlobalVariables>();
            if (!manager.IsUnlocked) variables.SetCommonWorldKeys("W1", "LVL4", manager.Config.UnlockRuns, save: false);
            if (manager.CurrentRun is { } left) left.Finish(won: false, DungeonMapLossReason.Exit);
            (manager.Today.tutorialDone, manager.Today.freeUsed) = (!isGuided, 0);
            open(manager);
        });
        scene.Add(AdsFeature.Managers());
        if (then != null) scene.Add(GalleryStage.Does(then, after: 0.8f));
        return scene;
    }

    /// <summary>Clears so many stages, and spends the mana after each.</summary>
    static void Walk(DungeonMapManager manager, int stages, Shows screen, string next = "")
    {
        if (!manager.StartAttempt()) return;
        var run = manager.CurrentRun!;
        foreach (var id in s_redWay.Take(stages))
        {
            for (var i = 0; i < run.State.shop.offers.Count; i++) manager.Buy(i);
            manager.CloseShop();
            run.Select(id);
            run.PrepareLaunch();
            run.OnStageStarted();
            run.OnBallHit(48);
            ((IDungeonStageSession)run).OnStageCleared(default);
            manager.OpenShop();
        }
        if (screen != Shows.Shop) manager.CloseShop();
        manager.Select(next);
        DungeonMapWindow.Open(screen, inGame: screen == Shows.Shop);
    }

    static void Lose(DungeonMapManager manager)
    {
        Walk(manager, 3, Shows.Map, next: "3B");
        manager.CurrentRun?.PrepareLaunch();
        manager.CurrentRun?.OnRunFailed(default(DungeonStageStats) with { ringsTotal = 14 });
        DungeonMapWindow.Open(Shows.Defeat, inGame: false);
    }

    static void OpenChest() => DungeonMapWindow.Current?.Object.AllBelow<PushButton>(inactive: false).FirstOrDefault()?.Click();

    static void OpenChestApart()
    {
        if (DungeonMapWindow.Current is not { } window) return;
        window.Put(new DungeonVictoryScreen(window, Resolver.Need<DungeonMapManager>()) { ChestView = null });
        OpenChest();
    }

    static void ListPrizes()
    {
        if (DungeonMapWindow.Current is { } window && Resolver.Need<DungeonMapManager>() is { LastGrant: { } grant } manager)
            window.Put(new DungeonReceivedScreen(window, manager, grant));
    }

    static void ListRules() => DungeonChoicePopup.ShowRules(Loc.Get("dngm_rules_title"), Palette.CoralHi,
    [
        new(DungeonIcons.Mana, Loc.Get("dngm_tut_bubble_mana")), new(Icons.TabCards, Loc.Get("dngm_tut_carry_body")),
        new(DungeonIcons.Boss, Loc.Get("dngm_tut_step_boss"), iconSize: 76),
    ], Loc.Get("dngm_ok"));

    /// <summary>Every kind in every state, in the game's look and in the plain one.</summary>
    static SceneObject Buttons() => GalleryStage.Showing([
        .. from isPlain in (bool[])[false, true]
           from kind in Enum.GetValues<DungeonButtonView.Kind>()
           from state in Enum.GetValues<DungeonButtonView.State>()
           select new DungeonButtonView(new PushButton($"{kind}")) { gameSkin = !isPlain, ButtonKind = kind, ButtonState = state }
               .At(30 + 208 * (int)state, 200 + 150 * (int)kind + (isPlain ? 820 : 0), 188, 100),
    ]);
}
