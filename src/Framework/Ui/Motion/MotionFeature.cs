namespace Spindrift.Framework;

/// <summary>Needs no service: it only shows in the gallery what moves things, and what cuts them.</summary>
public sealed class MotionFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => [("motion", MotionScenes.Moves), ("masks", MotionScenes.Masks)];
}
