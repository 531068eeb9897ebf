namespace Spindrift.PublisherSdk;

/// <summary>What others have left in the preferences, such as the consent platform.</summary>
public static class AppUtility
{
    /// <summary>Only a phone has one.</summary>
    public const int ApiLevel = 0;

    public static string GetCachedStringValue(string key) => Preferences.GetText(key);

    public static int GetCachedIntValue(string key) => Preferences.GetInt(key, -1);
}
