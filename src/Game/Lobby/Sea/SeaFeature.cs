/*
 * Hooks the chart into the lobby and offers it alone as a gallery scene.
 */
namespace Spindrift.Lobby;

/// <summary>Adds the sea chart behind the lobby.</summary>
sealed class SeaFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => [("sea", ChartAlone)];

    public override void Declare(Scenes scenes) => SeaChart.Declare();

    public override void AddTo(LobbyLayers lobby) => lobby.Sea.Add(new SeaChart());

    static SceneObject ChartAlone()
    {
        var stage = GalleryStage.Showing();
        // The chart brings its own camera for this layer, so the stage's camera must leave it out.
        stage.GetBelow<Camera>(inactive: true)!.Layers = ~(1u << SeaChart.Layer);
        return stage.With(new SeaChart());
    }
}
