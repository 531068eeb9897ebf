using Spindrift.Ads;

namespace Spindrift.AdOffers;

/// <summary>
/// Makes a button reward the player for watching an ad. It shows a clock until an ad is ready and is locked while one plays. The reward is
/// granted once for each ad that was watched to its end.
/// </summary>
public sealed class RewardedButton
{
    readonly PushButton _button;
    readonly string _placement;
    readonly Action _reward, _refresh;
    readonly TicketLook _ticket;

    /// <summary>Relays all news to the button. It is destroyed with the button, and then no longer waits for an ad.</summary>
    readonly Shop.VipAdMarker _marker;

    bool _isOffered;

    public RewardedButton(PushButton button, string placement, Action reward)
    {
        (_button, _placement, _reward, _marker) = (button, placement, reward, new(Refresh));
        _refresh = _marker.Refresh;
        _ticket = new TicketLook(button, placement, _refresh);
        button.Tones = Tones.Ad;
        button.Icon = Icons.Ad;
        button.Clicked += Watch;
    }

    /// <summary>Whether an ad is being shown, from the click until it ends.</summary>
    public bool IsWatching { get; private set; }

    /// <summary>Called when <see cref="IsWatching"/> changes.</summary>
    public Action? WatchingChanged { get; init; }

    /// <summary>Sets whether there is a reward to be had at the moment.</summary>
    public void Offer(bool isOffered)
    {
        _isOffered = isOffered;
        if (_marker.Object is null) _button.Object?.Add(_marker);
        Refresh();
    }

    public void Watch()
    {
        if (!_isOffered || IsWatching || RewardedManager.Instance is not { } ads) return;
        Watching(true);
        ads.ShowReported(_placement, _button.Object, Completed, () => Watching(false));
    }

    void Completed()
    {
        Watching(false);
        _reward();
    }

    void Watching(bool isWatching)
    {
        IsWatching = isWatching;
        Refresh();
        WatchingChanged?.Invoke();
    }

    void Refresh()
    {
        var canWatch = _isOffered && !IsWatching && !RewardedManager.IsVipLimited(_placement);
        var isReady = !canWatch || RewardedManager.Instance?.HasReadyAds(_placement, _refresh) == true;
        _button.ShowAd(isReady);
        _button.Interactable = canWatch && isReady;
        _ticket.Show(canWatch, IsWatching);
    }
}
