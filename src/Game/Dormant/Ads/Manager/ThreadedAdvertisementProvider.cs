/*
 * Passes network reports to the inherited handlers through InGThreadInvoker. The four methods
 * repeat those of BaseAdvertisementProvider and hide them from subclasses, so a change to one set
 * doesn't reach the other.
 */
using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>Base of providers whose network reports on threads of its own.</summary>
public abstract class ThreadedAdvertisementProvider : BaseAdvertisementProvider
{
    protected void OnRewardedOpenedThreaded(RewardedEventArgs ad) => InGThreadInvoker.RunInGThreadAsync(OnRewardedOpened, ad);

    protected void OnRewardedLoadedThreaded(RewardedEventArgs ad) => InGThreadInvoker.RunInGThreadAsync(OnRewardedLoaded, ad);

    protected void OnInterstitialOpenedThreaded(InterstitialEventArgs ad) => InGThreadInvoker.RunInGThreadAsync(OnInterstitialOpened, ad);

    protected void OnInterstitialLoadedThreaded(InterstitialEventArgs ad) => InGThreadInvoker.RunInGThreadAsync(OnInterstitialLoaded, ad);
}
