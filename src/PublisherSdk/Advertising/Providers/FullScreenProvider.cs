/*
 * Runs at most one full-screen show at a time. ShowAd marks the provider as busy and keeps the
 * callback, then the source reports its steps to Hear, where a failed show or a close frees the
 * provider and delivers the result. This depends on Add having subscribed Hear to the source.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Shows rewarded videos or interstitials, one at a time. The result comes when the ad has closed or failed to open.</summary>
sealed class FullScreenProvider(AdType type, AdvertisingBlockerManager blocker) : AbstractAdvertisingProvider(type, blocker)
{
    Action<AdActionResultType>? _callback;
    bool _isAdShowing;

    public override bool IsAdShowing => _isAdShowing;

    public override void ShowAd(string placement, Action<AdActionResultType>? callback)
    {
        if (!OrbiskAdvertising.IsReachable) Events.Tell(callback, AdActionResultType.NoInternet);
        else if (_isAdShowing || SourceFor(placement) is not { } source) Events.Tell(callback, AdActionResultType.NotAvailable);
        else
        {
            (_callback, Placement, _isAdShowing) = (callback, placement, true);
            // The callback and the flag are set before this call, so a source that fails inside
            // Show still finds them in Hear.
            source.Show(placement);
        }
    }

    public override void HideAd(Action<AdActionResultType>? callback)
    {
        Orbisk.Logger.LogError($"HideAd method for {nameof(FullScreenProvider)} not implemented");
        Events.Tell(callback, AdActionResultType.Error);
    }

    internal override void Add(AdvertisingSourceBase source)
    {
        source.Stepped += Hear;
        base.Add(source);
    }

    void Hear(AdStep step, IMediationAdActionParams ad)
    {
        if (step is not (AdStep.ShowFailed or AdStep.Closed)) return;
        (var callback, _callback, _isAdShowing) = (_callback, null, false);
        // The state is already cleared here, so a callback can request the next ad without being
        // refused as busy.
        Events.Tell(callback, ad.ActionResultType);
    }
}
