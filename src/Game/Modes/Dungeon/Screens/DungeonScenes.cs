/*
 * Supplies the gallery with named scene factories for the staged dungeon and for the prototype of
 * its map. The entry scenes change the resolved manager's entries and currency until the window
 * shows the wanted way to pay. The result scenes clear stages on a real `DungeonRunSession`
 * without a level and hand it to a `DungeonRunFlow`. The sketch scenes drive a `DungeonPrototype`
 * through stage ids and button names, so renaming either there changes what these scenes reach.
 */
using Spindrift.Ads;
using Spindrift.Gallery;
using Spindrift.Level;

namespace Spindrift.Modes;

/// <summary>Gallery scenes: the staged dungeon and the prototype of the map.</summary>
static class DungeonScenes
{
    /// <summary>
    /// Stage ids in the order they are played. `SketchAfter` takes a prefix, so 4 plays "Старт",
    /// "1Б", "2В" and "3Б", and only 7 includes the last one.
    /// </summary>
    static readonly string[] s_hardWay = ["Старт", "1Б", "2В", "3Б", "4В", "5Б", "Босс"];

    internal static IEnumerable<(string, Func<SceneObject>)> All =>
    [
        ("staged", static () => Gate(DungeonEntryState.Free)),
        ("staged-ad", static () => Gate(DungeonEntryState.Ad)),
        ("staged-ticket", static () => Gate(DungeonEntryState.Ticket)),
        ("staged-gems", static () => Gate(DungeonEntryState.Gems)),
        ("staged-run", Run),
        ("staged-routes", static () => After(1, static (flow, run) => flow.ShowRoutes(run))),
        ("staged-guardian", static () => After(4, static (flow, run) => flow.ShowGuardian(run))),
        ("staged-victory", static () => After(5, static (flow, run) => flow.ShowResult(run, Manager.Rewards.Grant(run)))
            .With(new InfinitePopupFactory(inLobby: false))),
        ("staged-defeat", static () => After(2, static (flow, run) => flow.ShowSummary(run, grant: null))),
        ("sketch", static () => Sketch()),
        ("sketch-main", static () => Sketch("DungeonButton")),
        ("sketch-tickets", static () => Sketch("DungeonButton", "StartButton", "OkButton", "BackButton", "StartButton")),
        ("sketch-map", static () => SketchAfter(4, static sketch => sketch.SkipShop())),
        ("sketch-battle", static () => SketchAfter(2, static sketch => Enter(sketch, "2В"))),
        ("sketch-shop", static () => SketchAfter(3, static _ => { })),
        ("sketch-victory", static () => SketchAfter(7, static _ => { })),
        ("sketch-reward", static () => SketchAfter(7, static sketch => Press(sketch, "OpenChestButton", "Anywhere"))),
        ("sketch-defeat", static () => Sketch("DungeonButton", "StartButton", "OkButton", "StartStageButton", "DebugLose")),
    ];

    static DungeonManager Manager => Resolver.Need<DungeonManager>();

    /// <summary>The window, with all earlier ways to pay used up.</summary>
    static SceneObject Gate(DungeonEntryState entry)
    {
        // The work runs in the opening callback, and the window is shown last, when entries and
        // tickets already have their final values.
        var scene = GalleryStage.Opening(FieldScenes.Field(), () =>
        {
            var (variables, entries) = (Resolver.Need<IGlobalVariables>(), Manager.Entries);
            if (!Manager.IsUnlocked) variables.SetCommonWorldKeys("W1", "LVL4", Manager.Config.UnlockRuns, save: false);
            Manager.EndAbandonedRun();
            while (entry > DungeonEntryState.Free && entries.FreeLeft > 0) entries.ConsumeForRun(1);
            // Ad entries are marked as paid before they are consumed. The loop relies on each
            // consumption lowering `AdLeft`; for `Ticket` and `Gems` it runs until none is left.
            while (entry > DungeonEntryState.Ad && entries.AdLeft > 0)
            {
                Manager.Progress.MarkPaid(DungeonEntryMethod.Ad);
                entries.ConsumeForRun(1);
            }
            // Removes the whole ticket balance first, so tickets left from before cannot hide the
            // free, ad or gem state. Only the ticket scene then gets 3.
            variables.SubtractCurrency(DungeonEntries.TicketKey, entries.Tickets, save: false);
            if (entry == DungeonEntryState.Ticket) variables.AddCurrency(DungeonEntries.TicketKey, 3, save: false);
            DungeonWindow.Show();
        });
        scene.Add(AdsFeature.Managers());
        return scene;
    }

    static SceneObject Run()
    {
        var scene = RunScenes.Hud();
        Manager.Stage(difficulty: 1);
        return scene;
    }

    /// <summary>A run without a level, with a number of stages marked as cleared.</summary>
    static SceneObject After(int stages, Action<DungeonRunFlow, DungeonRunSession> show) => GalleryStage.Opening(FieldScenes.Field(), () =>
    {
        var run = new DungeonRunSession(
            DungeonRunPlan.Create(seed: 7, stageCount: 5), DungeonGenerationParams.Default, difficulty: 2, LevelTuning.Current.generation);
        // An empty listener keeps the session from taking the standard route by itself when its
        // delayed route request fires.
        run.OnStageCleared += static _ => { };
        for (var i = 0; i < stages; i++)
        {
            // Does nothing in the first round, because no stage has been cleared yet. With
            // `stages` = 2 the run therefore ends on stage 2 with both stages cleared and 74
            // active seconds; with 5 of 5 stages the last clear finishes the run as won.
            run.ContinueWithRoute(dangerous: true);
            ((IDungeonStageSession)run).OnStageCleared(default(DungeonStageStats) with { seconds = 37 });
        }
        show(new DungeonRunFlow(Manager), run);
    });

    static SceneObject Sketch(params string[] buttons) => Sketch(sketch => Press(sketch, buttons));

    static SceneObject Sketch(Action<DungeonPrototype> play)
    {
        var sketch = new DungeonPrototype();
        return GalleryStage.Showing(sketch.In(Box.Fill()).With(GalleryStage.Does(() => play(sketch))));
    }

    static SceneObject SketchAfter(int stages, Action<DungeonPrototype> then) => Sketch(sketch =>
    {
        Press(sketch, "DungeonButton", "StartButton", "OkButton");
        foreach (var id in s_hardWay.Take(stages))
        {
            Enter(sketch, id);
            sketch.WinStage();
            // A purchase is made only where winning led to the shop; after other stages the loop
            // goes straight on to the next id.
            if (sketch.Shown == "Shop") sketch.BuyOffer(0);
        }
        then(sketch);
    });

    static void Enter(DungeonPrototype sketch, string id)
    {
        sketch.SelectStage(id);
        sketch.StartSelectedStage();
    }

    static void Press(DungeonPrototype sketch, params string[] buttons)
    {
        // Searches again for each name, so a button that appears through an earlier click can be
        // found. Inactive buttons are not considered, and a name without a match is skipped
        // silently.
        foreach (var name in buttons) sketch.Object.AllBelow<Button>(inactive: false).Find(button => button.Object.Name == name)?.Click();
    }
}
