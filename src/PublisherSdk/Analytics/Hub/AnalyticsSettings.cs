namespace Spindrift.PublisherSdk;

public sealed class AnalyticsSettings
{
    /// <summary>Reports a level each time it is completed, not only the first time.</summary>
    public bool UseLegacyEventSystem;
}

/// <summary>Which levels and which counts of watched ads a back end reports.</summary>
public class AnalyticsConstantsSettings
{
    public EventsSequenceLogicSettings CurrentGameEventSettings = new(5, 20);

    public EventsSequenceLogicSettings CurrentInterstitialEventSettings = new(5, 15);

    public EventsSequenceLogicSettings CurrentRewardedEventSettings = new(5, 10);

    public bool IsShouldNotify(int value, AdType adType)
    {
        if (adType == AdType.RewardedVideo) return CurrentRewardedEventSettings.IsShouldNotify(value);
        if (adType == AdType.Interstitial) return CurrentInterstitialEventSettings.IsShouldNotify(value);
        Orbisk.Logger.LogError($"[AbstractMediationAdsAnalytics] Unsupported AdType: {adType} received.");
        return false;
    }
}

/// <summary>A set of numbers: every n-th up to a maximum, or those of a list.</summary>
public sealed class EventsSequenceLogicSettings(int notifyEveryNEvent, int maxNotifyLevel)
{
    const int LongestSequence = 20;

    public ESequenceType LogicType;

    public int NotifyEveryNEvent = notifyEveryNEvent, MaxNotifyLevel = maxNotifyLevel;

    public List<int> Sequence = FirstOf(notifyEveryNEvent, maxNotifyLevel);

    public bool IsCustomized;

    public bool IsShouldNotify(int value)
    {
        if (LogicType == ESequenceType.List) return Sequence.Contains(value);
        if (LogicType == ESequenceType.Formula)
            return (NotifyEveryNEvent == 0 ? value : value % NotifyEveryNEvent) == 0 && value <= MaxNotifyLevel;
        Orbisk.Logger.LogError($"[AbstractMediationAdsAnalytics] Unsupported Logic type {LogicType} in settings.");
        return false;
    }

    static List<int> FirstOf(int step, int last)
    {
        List<int> numbers = [];
        for (var i = 1; step != 0 && i <= Math.Min(last / step, LongestSequence); i++) numbers.Add(i * step);
        return numbers;
    }
}

public enum ESequenceType
{
    Formula,
    List,
}
