using Spindrift.Engine;

namespace Spindrift.App;

/// <summary>The scenes of the application.</summary>
public static class SpindriftApp
{
    public const string FirstScene = "InGameContext";

    public static void Register(Scenes scenes)
    {
        scenes.Register(FirstScene, Gallery.Shapes.Build);
        Gallery.Gallery.Register(scenes);
    }
}
