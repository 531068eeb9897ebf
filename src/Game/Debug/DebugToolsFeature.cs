/*
 * Bundles the debug panel with the lobby, and puts a small handle that links to it into the lobby
 * and into levels. Install decides whether this happens: it sets the link only if debug tools are
 * allowed, and AddHandle adds nothing without it, so Install has to run before AddTo. The gallery
 * does not use the link; it builds the panel directly.
 */
using Spindrift.Lobby;

namespace Spindrift.DebugTools;

/// <summary>Adds the developers' panel to the lobby and to runs. Release builds do not even get the button that opens it.</summary>
sealed class DebugToolsFeature : Feature
{
    PathAndBundleNamePair? _link;

    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
    [
        Tab("debug-levels", DebugPanel.Levels), Tab("debug-economy", DebugPanel.Economy), Tab("debug-features", DebugPanel.Features),
        Tab("debug-time", DebugPanel.Clock), Tab("debug-config", DebugPanel.Config), Tab("debug-qa", DebugPanel.Diagnostics),
        ("trials", TrialsScene.Build),
    ];

    public override void Install()
    {
        if (DebugModel.allowDebugTools) _link = Bundled.Add(Bundled.Lobby, nameof(DebugPanel), static () => DebugPanel.Build());
    }

    public override void AddTo(LobbyLayers lobby) => AddHandle(lobby.Flow);

    public override void AddTo(LevelLayers level) => AddHandle(level.Root);

    /// <summary>The lobby of a developers' build with the panel open.</summary>
    static (string, Func<SceneObject>) Tab(string scene, string category) => (scene, () =>
    {
        DebugModel.Init(DebugModel.Settings.debugWithoutLogs);
        var panel = DebugPanel.Build(lobby: scene);
        // The panel joins the running scene only after a delay of 0.1. The tools are then
        // activated before the tab is added, and no tab is opened if AddTab returns null.
        return LobbyContext.Build().With(GalleryStage.Does(() =>
        {
            Game.Current.Root.Add(panel);
            var manager = panel.Get<DebugToolsManager>()!;
            manager.ActivateTools();
            manager.debugToolsView.AddTab(category)?.OpenTab();
        }, after: 0.1f));
    });

    void AddHandle(SceneObject scene)
    {
        if (_link is null) return;
        var button = new Button();
        var face = new TileFace { Paint = Tones.Ad.Paint(), Radius = 20, Foot = 0, TakesTouches = true };
        var handle = face.In(Box.On(0.5f, 1, 140, 72), new Icon(Icons.Settings).In(Box.On(0.5f, 0, 32, 32, y: 18)))
            .With(button).With(new DebugToolsClickActivator { selfButton = button, link = new AssetReference(_link) });
        // One below the panel's order, 84 against 85, so that the open panel covers the handle.
        scene.Add(new Canvas { Order = DebugPanel.Order - 1 }.In(Box.Fill(), handle.Named("DebugHandle")));
    }
}
