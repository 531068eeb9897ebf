using System.Globalization;

namespace Spindrift.PublisherSdk;

/// <summary>Counts how often ads of one type were tried and shown. Only the lifetime count is stored.</summary>
public sealed class AdvertisingShowCounter(AdType adType)
{
    public const int InitialShowCounterValue = 1;

    public EventCounter RetryCounter { get; } = new(0);

    /// <summary>The number of the next show in this session, counted from 1.</summary>
    public EventCounter ShowInSessionCounter { get; } = new(InitialShowCounterValue);

    /// <summary>How many ads of this type were watched to the end.</summary>
    public EventCounter ShowInLifetimeCounter { get; } = new(Preferences.GetInt(KeyOf(adType)));

    public void AdSuccessfullyShown()
    {
        LogCounters("AdHidden");
        RetryCounter.Reset();
        ShowInSessionCounter.Increment();
    }

    public void AdDestroyed()
    {
        LogCounters("AdDestroyed");
        RetryCounter.Reset();
    }

    public void AdFullyWatched()
    {
        ShowInLifetimeCounter.Increment();
        LogCounters("AdFullyWatched");
        Preferences.Set(KeyOf(adType), ShowInLifetimeCounter.Count);
        Preferences.Save();
    }

    public void AdLoadFailed()
    {
        LogCounters("AdLoadFailed");
        RetryCounter.Increment();
    }

    static string KeyOf(AdType type) => type == AdType.Interstitial ? "Orbisk.InterstitialVideoCount" : $"Orbisk.{type}Count";

    void LogCounters(string place) => Orbisk.Logger.LogInfo(() =>
        $"[AdvertisingShowCounter] {adType} {place} Shows in session: {ShowInSessionCounter}; "
        + $"Shows in lifetime: {ShowInLifetimeCounter}; Retries: {RetryCounter}");
}

public sealed class EventCounter(int baseValue)
{
    int _added;

    public int Count => baseValue + _added;

    public string CountString => Count.ToString(CultureInfo.InvariantCulture);

    public void Increment(int count = 1) => _added += count;

    public void Reset() => _added = 0;

    public override string ToString() => CountString;
}
