using Spindrift.Engine;
using Spindrift.Gameplay;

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

    /// <summary>Hands over something that lives outside of the game, such as an ad network. Call it right before the first scene.</summary>
    public static void Connect<T>(T service) where T : class
    {
        GameServices.Prepare();
        Resolver.D!.Register<T>(service);
    }
}
