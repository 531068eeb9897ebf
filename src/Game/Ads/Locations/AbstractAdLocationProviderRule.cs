namespace Spindrift.Ads;

/// <summary>Base of rules that replace the plain ad of a location by a special one.</summary>
public abstract class AbstractAdLocationProviderRule : Component
{
    /// <summary>Prepares the rule. All rules do this side by side before any ad is made, and the game's start waits for it.</summary>
    public abstract IEnumerator Init();

    /// <summary>Makes the ad, which itself says what location it is for.</summary>
    /// <param name="watchResult">The ad calls this after each watch, with whether it counts as a visit.</param>
    public abstract IAd GetAd(
        AdvertisementManager manager, Action<AdShowResult, bool> watchResult,
        IEnumerable<IValueObservable<AdValidationResult>> commonValidators);
}
