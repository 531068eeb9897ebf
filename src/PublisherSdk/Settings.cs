namespace Spindrift.PublisherSdk;

/// <summary>All that can be set in the SDK, a section for each module, with the values that this game ships.</summary>
public sealed class Settings
{
    public readonly CoreSettings CoreSettings = new();

    public readonly LoggingSettings LoggingSettings = new();

    /// <summary>The game's parameters fetch at every launch, so older values would only lag behind theirs.</summary>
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

    /// <summary>Kept in the preferences. It counts for a logger that is not made yet.</summary>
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

    /// <summary>Off where no player sits before the game: the start shows neither window nor form, and stores no answer.</summary>
    public bool AsksAtStart = true;

    /// <summary>The icon above the window's header.</summary>
    public string AppIcon = "shield";
}

public sealed class AdvertisingSettings
{
    const AdType All = AdType.RewardedVideo | AdType.Interstitial | AdType.Banner;

    /// <summary>Off: only the <see cref="ActiveLoadingAdModules"/> are loaded.</summary>
    public bool IsAdAutoLoadingEnabled = true;

    public AdType SupportedAdModules = All;

    /// <summary>What the active ones are at the start.</summary>
    public AdType LoadingAdModules = All;

    public AdType ActiveLoadingAdModules;

    public bool IsAdTypeEnabled(AdType type) => (SupportedAdModules & type) == type;
}

public sealed class AppLovinSdkSettings
{
    public string RewardedUnit = "rewarded", InterstitialUnit = "interstitial", BannerUnit = "banner";

    /// <summary>The types whose loaded ad may be thrown away.</summary>
    public AdType AdDestroyEnabledAdTypes = AdType.None;

    /// <summary>Amazon is asked for a bid before each load.</summary>
    public bool AsksAmazon;

    public bool IsAdCloseEnabled;

    public readonly AdCloseRule InterstitialAdClose = new(), RewardedAdClose = new();
}
