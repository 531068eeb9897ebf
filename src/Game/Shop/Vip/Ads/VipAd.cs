using Spindrift.Ads;

namespace Spindrift.Shop;

/// <summary>
/// A rewarded ad that pays a VIP at once without being shown, a limited number of times a day. Other players get the wrapped ad.
/// </summary>
public sealed class VipAd : ISkipItAbleAd
{
    readonly IAd _inner;
    readonly Action<AdShowResult, bool>? _watchResult;
    PrivilegesManager? _privileges;
    Action? _availabilityChanged;

    VipAd(IAd inner, string placement, Action<AdShowResult, bool>? watchResult) =>
        (_inner, Placement, _watchResult) = (inner, placement, watchResult);

    /// <summary>Raised when the availability may have changed. It follows its sources only while it has listeners.</summary>
    public event Action? AvailabilityChangedEvent
    {
        add
        {
            if (_availabilityChanged is null && value != null)
            {
                _inner.AvailabilityChangedEvent += Relay;
                (_privileges = Resolver.Find<PrivilegesManager>())?.Changed += Relay;
                VipRewardLimits.Changed += Relay;
            }
            _availabilityChanged += value;
        }
        remove
        {
            if ((_availabilityChanged -= value) != null) return;
            _inner.AvailabilityChangedEvent -= Relay;
            _privileges?.Changed -= Relay;
            VipRewardLimits.Changed -= Relay;
        }
    }

    public static bool Active => Resolver.Find<PrivilegesManager>()?.AutoRewards ?? false;

    /// <summary>Name under which its payouts are counted.</summary>
    public string Placement { get; }

    public bool LastWatchWasVip { get; private set; }

    public string Location => _inner.Location;

    public bool IsAvailable => Active ? LimitsAllow : _inner.IsAvailable;

    public bool AdState => (_inner as ISkipItAbleAd)?.AdState ?? _inner.IsAvailable;

    public bool AllowConfirmationPopup => !Active && _inner.AllowConfirmationPopup;

    public NotAvailableStrategy NotAvailableStrategy => _inner.NotAvailableStrategy;

    bool LimitsAllow => (_watchResult is null || _inner.IsAvailable) && VipRewardLimits.CanUse(Placement);

    /// <summary>Wraps an ad so that it pays a VIP even while no ad is available.</summary>
    /// <param name="placement">Where payouts are counted; empty for the ad's location.</param>
    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(ad))]
    public static IAd? Wrap(IAd? ad, string? placement) =>
        ad is null or VipAd ? ad : new VipAd(ad, string.IsNullOrEmpty(placement) ? ad.Location : placement, null);

    /// <summary>Wraps an ad so that it pays a VIP only while its location allows ads. The location is told as after a watched ad.</summary>
    public static IAd WithLimits(IAd ad, Action<AdShowResult, bool> watchResult)
    {
        var wrapper = new VipAd(ad, ad.Location, watchResult);
        if (Resolver.Find<RemoveAdsHandler>() is { } tickets && tickets.IsSkipable(ad)) tickets.MarkAsSkipable(wrapper, true);
        return wrapper;
    }

    public bool GetReady() => Active ? LimitsAllow : _inner.GetReady();

    public void ReValidate() => _inner.ReValidate();

    public CoroutineTask<AdShowResult> Watch(bool addVisitModel, SceneObject? initiator)
    {
        LastWatchWasVip = Active;
        if (!LastWatchWasVip) return _inner.Watch(addVisitModel, initiator);
        return CoroutineTask<AdShowResult>.FromResult(LimitsAllow
            ? Pay(addVisitModel)
            : new(Location, AdsResult.NoAd, AdShowResult.ERROR_CODE_UNKNOWN, "VIP reward limited", "vip"));
    }

    public string DebugLogValidation() => (Active ? "[VIP auto reward] " : "") + _inner.DebugLogValidation();

    AdShowResult Pay(bool addVisitModel)
    {
        VipRewardLimits.Register(Placement);
        VipAutoRewards.Granted(Placement);
        var result = new AdShowResult(Location, AdsResult.Finished);
        Events.Tell(_watchResult, result, addVisitModel);
        return result;
    }

    void Relay() => Events.Tell(_availabilityChanged);
}
