namespace Spindrift.PublisherSdk;

public sealed class AppsFlyerSettings
{
    public string DevKey = "", IosAppId = "";

    /// <summary>The service learns of purchases from the store instead of the game.</summary>
    public bool IsPurchaseConnectorEnabled;

    /// <summary>Tells whether purchases are test purchases. When null, they are real only in a release build.</summary>
    public Func<bool>? IsSandboxProvider;

    /// <summary>Reports how the service's server answered its start.</summary>
    public bool IsInitializationAnalyticsActive;

    /// <summary>The name by which the publisher's other games know this one.</summary>
    public string SiteId = "Spindrift";

    /// <summary>Beginning of the link for a click on another game's ad; that game's id is appended.</summary>
    public string ClickLinkBase = "https://spindrift.example/click/";

    public readonly AppsFlyerAnalyticsOverridesSettings Overrides = new();
}

/// <summary>
/// Settings for the milestones of the attribution. The "new" events carry their number as a parameter, so their count is not limited.
/// </summary>
public sealed class AppsFlyerAnalyticsOverridesSettings : AnalyticsConstantsSettings
{
    public EventsSequenceLogicSettings NewGameEventSettings = new(1, int.MaxValue), NewRewardedEventSettings = new(1, int.MaxValue);
}
