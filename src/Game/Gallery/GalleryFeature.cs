namespace Spindrift.Gallery;

/// <summary>
/// Scenes that each show one thing of the engine, the kit or a run, to look at while working on it. Other features add their own.
/// </summary>
sealed class GalleryFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
    [
        ("buttons", KitScenes.Upgrades),
        ("ball", FieldScenes.Ball),
        ("crash", CrashScene.Build),
        ("field", FieldScenes.Field),
        ("flights", FlightScene.Build),
        ("generated", GeneratedLevels.Build),
        ("lobby-edges", EdgesScene.Build),
        ("lobby-full", FullLobbyScene.Build),
        ("kit", KitScenes.Kit),
        ("rings", FieldScenes.Rings),
        ("shapes", Shapes.Build),
        ("hud", RunScenes.Hud),
        ("icons", IconSheet.Build),
        ("sparks", Sparks.Build),
        ("text", Texts.Build),
        ("controls", Controls.Build),
        ("toasts", ToastScene.Build),
        ("tweens", TweenScene.Build),
        ("views", ViewScene.Build),
        .. AbilityScenes.All,
    ];
}
