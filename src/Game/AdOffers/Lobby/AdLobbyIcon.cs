using Spindrift.Ads;
using Spindrift.Lobby;

namespace Spindrift.AdOffers;

/// <summary>The button at the side of the lobby that offers an ad for a reward. It is shown while its location has an ad.</summary>
public sealed class AdLobbyIcon : BaseLobbyIcon, IInjectableOf<AdsAvailabilityValidator>
{
    public string adWatchPopupName = nameof(ADWatchPopup);

    AdsAvailabilityValidator? _validator;

    public void Inject(AdsAvailabilityValidator validator)
    {
        _validator?.StatusChangedEvent -= OnStatus;
        (_validator = validator).StatusChangedEvent += OnStatus;
        OnStatus(validator.Status == AdValidationResult.Valid);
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
        _validator?.StatusChangedEvent -= OnStatus;
    }

    void OnStatus(bool isAvailable)
    {
        if (IsDestroyed) _validator!.StatusChangedEvent -= OnStatus;        // if it never woke, Destroyed was not called
        else if (isAvailable) Show();
        else Hide();
    }
}
