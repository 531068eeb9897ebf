namespace Spindrift.PublisherSdk;

/// <summary>All that can be set in the SDK, a section for each module, with the values that this game ships.</summary>
public sealed class Settings
{
    public readonly CoreSettings CoreSettings = new();

    public readonly LoggingSettings LoggingSettings = new();

    public readonly PrivacyPolicySettings PrivacyPolicySettings = new();

    public readonly AnalyticsSettings AnalyticsSettings = new();

    public readonly QuillmetricsSettings QuillmetricsSettings = new();

    public readonly FirebaseSettings FirebaseSettings = new();

    public readonly AppMetricaSettings AppMetricaSettings = new();

    public static Settings Instance => Game.Shared<Settings>();
}

public sealed class CoreSettings
{
    public bool IsPrivacyPolicyEnabled = true, IsAttEnabled = true, IsAnalyticsEnabled = true, IsAdvertisingEnabled = true;

    public bool UseInAppWebPresenter = true, IsInAppPurchaseEnabled;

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
