namespace Spindrift.Ads;

/// <summary>A limit on the ads of a period. Once reached, it holds for that period only, whatever happens to the clock.</summary>
/// <param name="byType">The settings in the order of <see cref="AdsType"/>.</param>
public abstract class AdLimit(string name, AdTypeLimitSettings[] byType)
{
    readonly long?[] _reachedIn = new long?[byType.Length];

    public bool Reached(AbstractUserProfileProvider profile, AdsType type)
    {
        if (TableOf(type) is null) return false;
        var (period, cap, ads) = Current(profile, type);
        if (_reachedIn[(int)type] == period) return true;
        if (cap == AdTypeLimitSettings.NoCap) return false;
        var count = ads.Count(profile.AdvertisementModels);
        if (count < cap) return false;
        DebugConsole.Log($"AdvertisementManager: limit reached ({name}) {type} have: {count} limit: {cap}");
        _reachedIn[(int)type] = period;
        return true;
    }

    protected AdTypeLimitSettings? TableOf(AdsType type) => (uint)type < byType.Length ? byType[(int)type] : null;

    /// <summary>The present period as a unique number, its limit, and which ads count.</summary>
    protected abstract (long Period, int Cap, AdQuery Ads) Current(AbstractUserProfileProvider profile, AdsType type);
}

public sealed class AdDayLimit(AdTypeLimitSettings[] byType) : AdLimit("day", byType)
{
    public int GetDayLimit(AdsType type, int days) => TableOf(type)?.GetDayLimit(days) ?? AdTypeLimitSettings.NoCap;

    protected override (long, int, AdQuery) Current(AbstractUserProfileProvider profile, AdsType type)
    {
        var today = DateTimeProvider.Now.Date;
        return (today.Ticks, GetDayLimit(type, profile.InstallDay()), new AdQuery { Type = type, Day = today });
    }
}

public sealed class AdSessionLimit(AdTypeLimitSettings[] byType) : AdLimit("session", byType)
{
    public int GetSessionLimit(AdsType type, int session) => TableOf(type)?.GetSessionLimit(session) ?? AdTypeLimitSettings.NoCap;

    protected override (long, int, AdQuery) Current(AbstractUserProfileProvider profile, AdsType type)
    {
        var session = AdAudience.Session;
        return (session, GetSessionLimit(type, profile.SessionModels.Count - 1), new AdQuery { Type = type, Session = session });
    }
}
