namespace Spindrift.Dormant;

/// <summary>Shows a logo, then loads the next scene.</summary>
public sealed class SplashScreen : Component
{
    public string levelName = "";

    /// <summary>Called by the animation of the logo when it ends.</summary>
    public void onAnimComplete() => SceneManagerExtended.LoadScene(levelName);
}
