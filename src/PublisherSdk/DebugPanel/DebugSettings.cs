namespace Spindrift.PublisherSdk;

/// <summary>A developer's preferences for the panel. They apply when it is built, once per launch.</summary>
public static class DebugSettings
{
    /// <summary>Whether sections start folded.</summary>
    public static bool IsFold { get => Preferences.GetInt("DebugFolding") > 0; set => Preferences.Set("DebugFolding", value ? 1 : 0); }

    public static int FontSize { get => Preferences.GetInt("DebugFontSize", 30); set => Preferences.Set("DebugFontSize", value); }

    /// <summary>Whether the services of each module are listed with it.</summary>
    public static bool IsDebugModules
    {
        get => Preferences.GetInt("DebugModules") > 0;
        set => Preferences.Set("DebugModules", value ? 1 : 0);
    }
}
