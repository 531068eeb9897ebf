namespace Spindrift.PublisherSdk;

/// <summary>Reads preferences that others have written, such as the consent platform.</summary>
public static class AppUtility
{
    /// <summary>The Android API level; 0 on a desktop.</summary>
    public const int ApiLevel = 0;

    public static string GetCachedStringValue(string key) => Preferences.GetText(key);

    public static int GetCachedIntValue(string key) => Preferences.GetInt(key, -1);
}
