namespace Spindrift.PublisherSdk;

/// <summary>
/// Reports where the player came from. The service says so at every launch, but the analytics are told only when it is new.
/// </summary>
sealed class AppsFlyerConversionSource : IConversionSource
{
    const string HashKey = "OrbiskSDK.AppsFlyer.ConversionHash";

    public AppsFlyerConversionSource(AppsFlyerEvents events) => events.ConversionDataSuccess += OnConversionData;

    public event Action<IConversionSource, IReadOnlyDictionary<string, object>>? OnConversionDataReceived;

    public string ServiceName => AppsFlyerAnalyticsService.Name;

    void OnConversionData(IReadOnlyDictionary<string, object?> data)
    {
        var passed = new SortedDictionary<string, object>(StringComparer.OrdinalIgnoreCase);
        var lasting = "";
        foreach (var (key, value) in data)
        {
            if (!AppsFlyerEvents.IsDeviceId(key)) passed[key] = value!;
            if (!AppsFlyerEvents.IsFirstLaunchFlag(key)) lasting += FormattableString.Invariant($"[{key}, {value}]");
        }
        if (passed.Count == 0 || !SaveUtility.IsNews(HashKey, lasting)) return;
        SaveUtility.SaveHash(HashKey, lasting);
        Preferences.Save();
        Events.Tell<IConversionSource, IReadOnlyDictionary<string, object>>(OnConversionDataReceived, this, passed);
    }
}
