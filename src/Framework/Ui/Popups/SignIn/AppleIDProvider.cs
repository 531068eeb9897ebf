namespace Spindrift.Framework;

/// <summary>The sign-in with an Apple ID. This platform has none: all that is left of it is the stored id.</summary>
public static class AppleIDProvider
{
    public const string APPLE_ID_KEY = "apple_id";

    public static bool IsSupportedPlatform => false;

    public static string AppleId => Preferences.GetText(APPLE_ID_KEY, "");

    public static void Login() => DebugConsole.Log("This platform has no sign-in with an Apple ID");
}
