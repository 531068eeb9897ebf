namespace Spindrift.Framework;

/// <summary>Adds gallery scenes for animations and masks. They need no services.</summary>
public sealed class MotionFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => [("motion", MotionScenes.Moves), ("masks", MotionScenes.Masks)];
}
