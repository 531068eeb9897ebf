namespace Spindrift.PublisherSdk;

/// <summary>All settings of the SDK, grouped by module, with this game's values.</summary>
public sealed class Settings
{
    public readonly CoreSettings CoreSettings = new();

    public readonly LoggingSettings LoggingSettings = new();

    /// <summary>The game's parameters are fetched at every launch, so cached values here would lag behind them.</summary>
    public readonly RemoteConfigSettings RemoteConfigSettings = new()
    {
        Firebase = { ExpirationTimeInSeconds = 0, IsRuntimeUpdateSupported = true },
    };

    public readonly AppsFlyerSettings AppsFlyerSettings = new() { IsPurchaseConnectorEnabled = true };

    public readonly PrivacyPolicySettings PrivacyPolicySettings = new();

    public readonly AnalyticsSettings AnalyticsSettings = new();

    public readonly AdvertisingSettings AdvertisingSettings = new();

    public readonly AppLovinSdkSettings AppLovinSdkSettings = new();

    public readonly QuillmetricsSettings QuillmetricsSettings = new();

    public readonly FirebaseSettings FirebaseSettings = new();

    public readonly AppMetricaSettings AppMetricaSettings = new();

    public static Settings Instance => Game.Shared<Settings>();
}

public sealed class CoreSettings
{
    public bool IsPrivacyPolicyEnabled = true, IsAttEnabled = true, IsAnalyticsEnabled = true, IsAdvertisingEnabled = true;

    public bool UseInAppWebPresenter = true;

    Action<bool>? _debugChanged;

    public static event Action<bool>? OnDebugAvailabilityStatusChanged
    {
        add => Settings.Instance.CoreSettings._debugChanged += value;
        remove => Settings.Instance.CoreSettings._debugChanged -= value;
    }

    public bool IsDebugEnabled
    {
        get;
        set
        {
            if (field != value) Events.Tell(_debugChanged, field = value);
        }
    }
}

public sealed class LoggingSettings
{
    public const string LogLevelKey = "OrbiskSDK.Logging.LogLevel";

    public LogLevel EnvironmentLogLevel = LogLevel.Warning;

    public LogLevel CurrentLogLevel => OverridenLogLevel ?? EnvironmentLogLevel;

    public bool IsExternalSdkInfoLogEnabled => CurrentLogLevel == LogLevel.Info;

    /// <summary>The log level chosen by a developer, stored in the preferences. It applies to loggers created later.</summary>
    public LogLevel? OverridenLogLevel
    {
        get => Preferences.GetText(LogLevelKey) is [>= 'A', ..] name && Enum.TryParse(name, ignoreCase: true, out LogLevel level)
            ? level
            : null;
        set
        {
            if (value is { } level) Preferences.Set(LogLevelKey, level.ToString());
            else Preferences.Delete(LogLevelKey);
        }
    }
}

public sealed class PrivacyPolicySettings
{
    public string PrivacyPolicyLink = StudioPages.Privacy, TermsLink = StudioPages.Terms;

    /// <summary>Whether to show the privacy window and the consent form at the start. When off, no answer is stored either.</summary>
    public bool AsksAtStart = true;

    /// <summary>The icon above the privacy window's header.</summary>
    public string AppIcon = "shield";
}

public sealed class AdvertisingSettings
{
    const AdType All = AdType.RewardedVideo | AdType.Interstitial | AdType.Banner;

    /// <summary>When false, only the <see cref="ActiveLoadingAdModules"/> are loaded.</summary>
    public bool IsAdAutoLoadingEnabled = true;

    public AdType SupportedAdModules = All;

    /// <summary>The initial value of <see cref="ActiveLoadingAdModules"/>.</summary>
    public AdType LoadingAdModules = All;

    public AdType ActiveLoadingAdModules;

    public bool IsAdTypeEnabled(AdType type) => (SupportedAdModules & type) == type;
}

public sealed class AppLovinSdkSettings
{
    public string RewardedUnit = "rewarded", InterstitialUnit = "interstitial", BannerUnit = "banner";

    /// <summary>The ad types whose loaded ad may be discarded.</summary>
    public AdType AdDestroyEnabledAdTypes = AdType.None;

    /// <summary>Whether Amazon is asked for a bid before each load of an ad.</summary>
    public bool AsksAmazon;

    public bool IsAdCloseEnabled;

    public readonly AdCloseRule InterstitialAdClose = new(), RewardedAdClose = new();
}
