namespace Spindrift.Level;

/// <summary>Builds the scene of every level: the field, and the layers to which features add their elements.</summary>
public static class InGameContext
{
    public const string Name = "InGameContext";

    internal static SceneObject Build()
    {
        var field = RunScene.Build();
        var level = new LevelLayers
        {
            Root = new SceneObject(Name) { new SceneContext { contextName = Name } }, Shell = field.Find("Level")!,
        };
        var loader = new LevelLoader { LevelShell = level.Shell };
        level.Shell.ActiveSelf = false;
        level.Top.Add(RunScene.Texts());
        level.Top.Add(HudScene.Counters());
        level.Top.Add(KeyLimitMessage.Build());
        level.Lasting.Add(DuringLevel());
        level.Lasting.Add(HudScene.Experience(level.Top, LevelTuning.Current.experience));
        level.Root.Add([
            field,
            new SceneObject("Hud", Box.Fill())
            {
                new Canvas(), new FadesBehindWindows(), new SceneObject("Pieces", Box.Fill()) { DuringLevel(), level.Top, level.Bottom },
            },
            level.Screens,
            new SceneObject("Windows", Box.Fill()) { new Canvas { Order = 20 }, level.Windows },
            new SceneObject("Lasting", Box.Fill()) { new Canvas { Order = 30 }, level.Lasting },
        ]);
        foreach (var feature in Features.All) feature.AddTo(level);
        // Added last, so that everything else has started before the level is built.
        level.Root.Add(new SceneObject("LevelLoader") { loader });
        return level.Root;
    }

    static UIDisplayElement DuringLevel() => new(BehaviourElements.StartAgain, BehaviourElements.Level);
}
