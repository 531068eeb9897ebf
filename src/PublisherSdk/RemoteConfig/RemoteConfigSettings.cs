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

/// <summary>What counts until something else is fetched. Every key that the game reads stands here: one that is missing warns.</summary>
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
    /// <summary>Values that are younger are not fetched again.</summary>
    public int ExpirationTimeInSeconds = 43200;

    public bool IsRuntimeUpdateSupported;
}

public sealed class GameAnalyticsRemoteConfigSettings
{
    /// <summary>Real seconds.</summary>
    public int TimeOut = 5;
}
