/*
 * Plays the ad through WatchAndGoodBye if the provider is ready, and otherwise completes at once
 * with a NotAvailable result for the location.
 */
namespace Spindrift.Ads;

/// <summary>An ad that nothing can replace.</summary>
public sealed class SimpleAd(AdvertisementManager manager, IAdValidator validator, Action<AdShowResult, bool>? watchCallback)
    : BaseAd(manager, validator, watchCallback)
{
    public override CoroutineTask<AdShowResult> Watch(bool addVisitModel, SceneObject? initiator) => new(() =>
        isProviderReady ? WatchAndGoodBye(addVisitModel) : CoroutineTask<AdShowResult>.FromResult(AdShowResult.NotAvailable(Location)));
}
