namespace Spindrift.Ads;

/// <summary>Makes a special ad for a location, in place of the plain one.</summary>
public abstract class AbstractAdLocationProviderRule : Component
{
    /// <summary>Runs beside those of the other rules, before any ad is made. The start waits for it.</summary>
    public abstract IEnumerator Init();

    /// <summary>The ad says for which location it is.</summary>
    /// <param name="watchResult">For the ad to call after a watch, with whether that counts as a visit.</param>
    public abstract IAd GetAd(
        AdvertisementManager manager, Action<AdShowResult, bool> watchResult,
        IEnumerable<IValueObservable<AdValidationResult>> commonValidators);
}
