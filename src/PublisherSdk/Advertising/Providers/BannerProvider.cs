namespace Spindrift.PublisherSdk;

/// <summary>
/// Keeps the banner up from a show to a hide, even if the network starts late, a better source appears or it is blocked for a while.
/// </summary>
public sealed class BannerProvider : AbstractAdvertisingProvider
{
    AdvertisingSourceBase? _activeBannerSource;
    bool _isNeedShowBanner;

    internal BannerProvider(AdvertisingBlockerManager blocker) : base(AdType.Banner, blocker) => blocker.Changed += type =>
    {
        if (type == AdType.Banner) Follow();
    };

    public override bool IsAdShowing => _activeBannerSource != null;

    public override void ShowAd(string placement, Action<AdActionResultType>? callback)
    {
        _isNeedShowBanner = true;
        if (!string.IsNullOrEmpty(placement)) Placement = placement;
        Follow();
        Events.Tell(callback, IsAdShowing ? AdActionResultType.Success : AdActionResultType.NotAvailable);
    }

    public override void HideAd(Action<AdActionResultType>? callback)
    {
        _isNeedShowBanner = false;
        Follow();
        Events.Tell(callback, AdActionResultType.Success);
    }

    /// <summary>Hides the banner, and makes every source load a new one.</summary>
    public void DestroyBanner()
    {
        HideAd(null);
        foreach (var source in OrderedSources) source.DestroyLoadedAd();
    }

    protected override void UpdateSourceOrder()
    {
        base.UpdateSourceOrder();
        Follow();
    }

    void Follow()
    {
        var (before, now) = (_activeBannerSource, _isNeedShowBanner ? SourceFor(Placement) : null);
        if (now == before) return;
        _activeBannerSource = now;
        before?.Hide();
        now?.Show(Placement);
    }
}
