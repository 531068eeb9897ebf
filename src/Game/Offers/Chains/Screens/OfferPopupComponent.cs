/*
 * Connects an offer's popup to the OfferManager between Setup and Deinit. Setup checks the offer's
 * state, subscribes to the manager, starts the offer if it is due and presents the remaining time
 * with rows for its products; Deinit undoes the subscription and the registration. A non-null
 * _manager marks that span. The rows report purchases back to the manager, whose OfferFinished
 * event in turn closes the popup.
 */
using static Spindrift.Framework.OfferUserData;

namespace Spindrift.Offers;

/// <summary>Displays an offer while its popup is open. The offer cannot expire while one of its products is being paid for.</summary>
public abstract class OfferPopupComponent : Component, IOfferDisplay
{
    OfferManager? _manager;
    TimedOfferPopup popup = null!;

    public string DisplayName => Object.Name;

    public OfferModel Offer { get; private set; } = null!;

    /// <summary>Fills the popup, or closes it if the offer is not available.</summary>
    public void Setup(OfferModel offer, TimedOfferPopup popup)
    {
        // A second call is ignored until Deinit clears the field; a refused offer leaves it null.
        if (_manager != null) return;
        (Offer, this.popup) = (offer, popup);
        // Without a current manager the state is null, which is refused below like any other
        // unsuitable state.
        var state = OfferManager.Current?.GetOfferState(offer);
        if (state is not (OfferState.shouldBeStarted or OfferState.active))
        {
            Log.Error($"Bad offerState for offerPopup, offer: {offer.Name} offerState: {state}");
            CloseDisplay();
            return;
        }
        _manager = OfferManager.Current!;
        _manager.OfferFinished += OnOfferFinished;
        if (state == OfferState.shouldBeStarted) _manager.OnOfferBecameActive(offer, TimeUtils.GetUnixTimeStamp());
        var time = _manager.GetOfferTimer(offer) is { } timer ? TimedOfferPopup.TimeLeft(timer.Timer) : null;
        popup.Present(offer.nameLocalizationKey, [time, .. CreateProductViews(_manager)]);
        RegisterDisplay();
    }

    public void Deinit()
    {
        // Hiding and destruction both lead here, so a repeated call must do nothing.
        if (_manager is null) return;
        _manager.OfferFinished -= OnOfferFinished;
        // Must come before _manager is cleared, since UnregisterDisplay goes through that field
        // and would silently do nothing.
        UnregisterDisplay();
        _manager = null;
    }

    public void RegisterDisplay() => _manager?.RegisterDisplay(this);

    public void UnregisterDisplay() => _manager?.UnregisterDisplay(this);

    public BoughtOfferInfo GetBoughtInfo() => OfferPurchases.Of(Offer);

    public void CloseDisplay() => popup.ClosePopup();

    protected abstract OfferProductView NewView();

    protected override void Destroyed()
    {
        if (!Game.IsQuitting) Deinit();
    }

    IEnumerable<SceneObject?> CreateProductViews(OfferManager manager) =>
        (Offer.CurrentOfferProducts?.products ?? []).Select((product, place) => CreateProductView(manager, product, place));

    SceneObject? CreateProductView(OfferManager manager, OfferProduct product, int place)
    {
        // The callbacks capture the manager argument, not _manager, so a purchase that ends after
        // Deinit still reaches it.
        var view = NewView();
        view.Sale.BuyingChanged = () =>
        {
            if (view.Sale.IsBuying) manager.LockOfferExpiration(Offer);
        };
        view.Sale.Bought = _ =>
        {
            view.OnOfferBought();
            manager.OnProductBought(Offer, product);
        };
        // Called after the purchase is noted, so that one completed after the offer's time still counts.
        view.Sale.Settled = () => manager.UnlockOfferExpiration(Offer);
        return view.Setup(product, place);
    }

    void OnOfferFinished(OfferModel offer)
    {
        if (offer == Offer) CloseDisplay();
    }
}

public sealed class UIOfferPopupComponent : OfferPopupComponent
{
    protected override OfferProductView NewView() => new UIOfferProductView();
}
