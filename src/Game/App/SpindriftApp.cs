using Spindrift.Engine;

namespace Spindrift.App;

/// <summary>The scenes of the application.</summary>
public static class SpindriftApp
{
    public const string InGameScene = "InGameContext";

    public const string FirstScene = InGameScene;

    public static void Register(Scenes scenes)
    {
        scenes.Register(InGameScene, InGameContext.Build);
        Gallery.Gallery.Register(scenes);
    }
}
