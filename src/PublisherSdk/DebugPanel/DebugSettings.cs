namespace Spindrift.PublisherSdk;

/// <summary>How a developer likes the panel. It goes by them when it is built, which is once a launch.</summary>
public static class DebugSettings
{
    /// <summary>Sections begin folded.</summary>
    public static bool IsFold { get => Preferences.GetInt("DebugFolding") > 0; set => Preferences.Set("DebugFolding", value ? 1 : 0); }

    public static int FontSize { get => Preferences.GetInt("DebugFontSize", 30); set => Preferences.Set("DebugFontSize", value); }

    /// <summary>The services of each module are listed with it.</summary>
    public static bool IsDebugModules
    {
        get => Preferences.GetInt("DebugModules") > 0;
        set => Preferences.Set("DebugModules", value ? 1 : 0);
    }
}
