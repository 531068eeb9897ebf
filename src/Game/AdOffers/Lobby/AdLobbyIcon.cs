using Spindrift.Ads;
using Spindrift.Lobby;
using Spindrift.Shop;

namespace Spindrift.AdOffers;

/// <summary>The button at the side of the lobby that offers an ad for a reward. It is shown while its location can pay.</summary>
public sealed class AdLobbyIcon : BaseLobbyIcon, IInjectableOf<AdsAvailabilityValidator>
{
    public string adWatchPopupName = nameof(ADWatchPopup);

    IAd? _ad;

    public void Inject(AdsAvailabilityValidator validator)
    {
        _ad?.AvailabilityChangedEvent -= OnChanged;
        (_ad = AdOf(validator)).AvailabilityChangedEvent += OnChanged;
        OnChanged();
    }

    public override void OnButtonClick()
    {
        Resolver.Need<IPopupManager>().OpenPopup(adWatchPopupName);
        base.OnButtonClick();
    }

    protected override void Wake() =>
        this.Follow(() => Object.Get<SideButton>()?.Icon = AdLook.Icon).Value(static () => AdLook.IsVip);

    protected override void Destroyed()
    {
        base.Destroyed();
        _ad?.AvailabilityChangedEvent -= OnChanged;
    }

    /// <summary>The ad that the button leads to. It pays a VIP while there is none, and not when the day's limit is reached.</summary>
    internal static IAd AdOf(AdsAvailabilityValidator validator) =>
        VipAd.Wrap(Resolver.Need<IAdProvider>().GetAd(validator.Location), validator.Location);

    void OnChanged()
    {
        if (IsDestroyed) _ad!.AvailabilityChangedEvent -= OnChanged;        // if it never woke, Destroyed was not called
        else if (_ad!.IsAvailable) Show();
        else Hide();
    }
}
