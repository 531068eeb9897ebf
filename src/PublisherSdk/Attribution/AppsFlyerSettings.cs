namespace Spindrift.PublisherSdk;

public sealed class AppsFlyerSettings
{
    public string DevKey = "", IosAppId = "";

    /// <summary>The service hears of purchases from the store, and not from the game.</summary>
    public bool IsPurchaseConnectorEnabled;

    /// <summary>Whether purchases are no real ones. Unless it is given, they are real in a release build alone.</summary>
    public Func<bool>? IsSandboxProvider;

    /// <summary>What the service's server answers to the start is reported.</summary>
    public bool IsInitializationAnalyticsActive;

    /// <summary>By which other games of the publisher know this one.</summary>
    public string SiteId = "Spindrift";

    /// <summary>The id of the other game follows.</summary>
    public string ClickLinkBase = "https://spindrift.example/click/";

    public readonly AppsFlyerAnalyticsOverridesSettings Overrides = new();
}

/// <summary>The "new" events carry their number as a parameter, so there may be any number of them.</summary>
public sealed class AppsFlyerAnalyticsOverridesSettings : AnalyticsConstantsSettings
{
    public EventsSequenceLogicSettings NewGameEventSettings = new(1, int.MaxValue), NewRewardedEventSettings = new(1, int.MaxValue);
}
