namespace Spindrift.Ads;

/// <summary>Limits on the ads of each type in a day and in a session.</summary>
public sealed class AdLimitSettings
{
    readonly AdLimit _day, _session;

    public AdLimitSettings(GameParametersCollection block)
    {
        AdTypeLimitSettings[] byType = [new(block["interstitial"]), new(block["banner"]), new(block["rewarded"])];
        (_day, _session) = (new AdDayLimit(byType), new AdSessionLimit(byType));
    }

    /// <summary>Whether a limit for this type is reached; false until the profile is loaded.</summary>
    public bool IsLimitReached(AdsType type) => Resolver.Find<IUserProfileController>()?.UserProfile is { ModelLoaded: true } profile
        && (_day.Reached(profile, type) || _session.Reached(profile, type));
}
