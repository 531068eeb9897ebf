namespace Spindrift.Dormant;

/// <summary>Leads from a logo to the scene behind it.</summary>
public sealed class SplashScreen : Component
{
    public string levelName = "";

    /// <summary>For the end of the logo's animation.</summary>
    public void onAnimComplete() => SceneManagerExtended.LoadScene(levelName);
}
