namespace Spindrift.PublisherSdk;

public sealed class RemoteConfigSettings
{
    public RemoteConfigServiceType PreferredRemoteConfigService;

    public readonly RemoteConfigDefaults Defaults = new();

    public readonly FirebaseRemoteConfigSettings Firebase = new();

    public readonly GameAnalyticsRemoteConfigSettings GameAnalytics = new();
}

public enum RemoteConfigServiceType
{
    Firebase,
    GameAnalytics,
}

/// <summary>
/// The values that count until others are fetched. Every key that the game reads must be here; a missing one logs a warning.
/// </summary>
public sealed class RemoteConfigDefaults
{
    public readonly Dictionary<string, string> PairsRaw = new()
    {
        ["revive_gem"] = "false",
        ["AlAdCloseEnabled"] = "false",
        ["AlAdCloseInterTime"] = "30",
        ["AlAdCloseInterNetworks"] = "[]",
        ["AlAdCloseRewardTime"] = "60",
        ["AlAdCloseRewardNetworks"] = "[]",
        [FilterData.AppMetricaKey] = FilterData.DefaultValue,
        [FilterData.AppsFlyerKey] = FilterData.DefaultValue,
        [FilterData.FirebaseKey] = FilterData.DefaultValue,
        [FilterData.QuillmetricsKey] = FilterData.QuillDefaultFilter,
    };

    public IReadOnlyDictionary<string, ConfigValue> GetDefaults()
    {
        Dictionary<string, ConfigValue> values = [];
        foreach (var (key, text) in PairsRaw) values[key] = new ConfigValue(text);
        return values;
    }
}

public sealed class FirebaseRemoteConfigSettings
{
    /// <summary>Age in seconds up to which values are not fetched again.</summary>
    public int ExpirationTimeInSeconds = 43200;

    public bool IsRuntimeUpdateSupported;
}

public sealed class GameAnalyticsRemoteConfigSettings
{
    /// <summary>Real seconds after which a fetch fails.</summary>
    public int TimeOut = 5;
}
