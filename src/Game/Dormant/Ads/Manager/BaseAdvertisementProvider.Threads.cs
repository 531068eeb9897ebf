/*
 * Sends each network report through InGThreadInvoker to the handler of the same name without the
 * suffix, so that the handler doesn't run directly on the thread that made the report.
 */
using Spindrift.Dormant;

namespace Spindrift.Ads;

/// <summary>Helpers for providers whose network reports on threads of its own.</summary>
public abstract partial class BaseAdvertisementProvider
{
    protected void OnRewardedOpenedThreaded(RewardedEventArgs ad) => InGThreadInvoker.RunInGThreadAsync(OnRewardedOpened, ad);

    protected void OnRewardedLoadedThreaded(RewardedEventArgs ad) => InGThreadInvoker.RunInGThreadAsync(OnRewardedLoaded, ad);

    protected void OnInterstitialOpenedThreaded(InterstitialEventArgs ad) => InGThreadInvoker.RunInGThreadAsync(OnInterstitialOpened, ad);

    protected void OnInterstitialLoadedThreaded(InterstitialEventArgs ad) => InGThreadInvoker.RunInGThreadAsync(OnInterstitialLoaded, ad);
}
