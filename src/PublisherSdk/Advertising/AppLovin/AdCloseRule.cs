namespace Spindrift.PublisherSdk;

/// <summary>After which time the SDK closes an ad itself, and for which networks.</summary>
public sealed class AdCloseRule
{
    /// <summary>Below 1: never.</summary>
    public int Seconds;

    /// <summary>Empty: all of them.</summary>
    public List<string> Networks = [];

    public bool Allows(string network) =>
        Seconds >= 1 && (Networks.Count == 0 || Networks.Contains(network, StringComparer.OrdinalIgnoreCase));
}

/// <summary>Takes those rules from the remote config. A key that cannot be read keeps its value, and costs the others nothing.</summary>
sealed class RemoteConfigApplier : RemoteConfigSettingsApplierBase
{
    protected override void ApplyOverrides(IRemoteConfig config)
    {
        var settings = Orbisk.Settings.AppLovinSdkSettings;
        Apply("AlAdCloseEnabled", key => settings.IsAdCloseEnabled = config.GetBool(key));
        foreach (var (name, rule) in new[] { ("Inter", settings.InterstitialAdClose), ("Reward", settings.RewardedAdClose) })
        {
            Apply($"AlAdClose{name}Time", key => rule.Seconds = config.GetInt(key));
            Apply($"AlAdClose{name}Networks", key =>
            {
                if (config.GetString(key) is { Length: > 0 } list) rule.Networks = RemoteConfigJsonHelper.DeserializeListString(list);
            });
        }
    }

    static void Apply(string key, Action<string> read)
    {
        try
        {
            read(key);
        }
        catch (Exception e)
        {
            Orbisk.Logger.LogError($"[RemoteConfigApplier] Failed to apply remote key {key}: {e.Message}");
        }
    }
}
