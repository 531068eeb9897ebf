using Spindrift.Engine;

namespace Spindrift.Gallery;

/// <summary>Small scenes that show one thing each, to look at while working on it. They start by name like any other.</summary>
public static class Gallery
{
    static readonly (string Name, Func<SceneObject> Build)[] s_scenes =
    [
        ("buttons", KitScenes.Upgrades),
        ("ball", FieldScenes.Ball),
        ("crash", CrashScene.Build),
        ("field", FieldScenes.Field),
        ("flights", FlightScene.Build),
        ("generated", GeneratedLevels.Build),
        ("panels", PanelScenes.Tiles),
        ("lobby", LobbyScene.Build),
        ("kit", KitScenes.Kit),
        ("rings", FieldScenes.Rings),
        ("settings", WindowScenes.Settings),
        ("card-offer", WindowScenes.CardOffer),
        ("revive", WindowScenes.Revive),
        ("leave", WindowScenes.Leave),
        ("run-end-won", WindowScenes.RunWon),
        ("run-end-lost", WindowScenes.RunLost),
        ("ad", WindowScenes.Ad),
        ("shapes", Shapes.Build),
        ("hud", RunScenes.Hud),
        ("icons", IconSheet.Build),
        ("sparks", Sparks.Build),
        ("text", Texts.Build),
        ("controls", Controls.Build),
        ("toasts", ToastScene.Build),
        ("tweens", TweenScene.Build),
    ];

    public static void Register(Scenes scenes)
    {
        foreach (var (name, build) in s_scenes) scenes.Register(name, build);
        foreach (var (name, build) in AbilityScenes.All) scenes.Register(name, build);
    }
}
