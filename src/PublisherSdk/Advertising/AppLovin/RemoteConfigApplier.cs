namespace Spindrift.PublisherSdk;

/// <summary>
/// Reads each <see cref="AdCloseRule"/> from the remote config. A key that cannot be read keeps its value and does not affect the others.
/// </summary>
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
