namespace Spindrift.PublisherSdk;

/// <summary>What others have left in the preferences, such as the consent platform.</summary>
public static class AppUtility
{
    /// <summary>Only a phone has one.</summary>
    public const int ApiLevel = 0;

    public static string GetCachedStringValue(string key) => Preferences.GetText(key);

    public static int GetCachedIntValue(string key) => Preferences.GetInt(key, -1);
}

/// <summary>The volume of the system itself. A desktop does not tell it, so it counts as fully on.</summary>
public static class SoundUtility
{
    public static bool IsMuted => false;

    public static float Volume => 1;
}

/// <summary>For systems that can hold the game still below the engine. Neither a desktop nor an Android phone can.</summary>
public static class AppNativePauseUtility
{
    sealed class State
    {
        public bool IsPaused;
    }

    public static bool IsNativePaused => Game.Shared<State>().IsPaused;

    public static void SetNativePause(bool paused)
    {
        if (Game.Current.Devices.Machine.Platform == RuntimePlatform.Android)
            Orbisk.Logger.LogError("Native pausing on Android not implemented");
        Game.Shared<State>().IsPaused = paused;
    }
}
