namespace Spindrift.Offers;

/// <summary>A popup for a special offer, which refers to it by name.</summary>
public interface ISpecialOfferPopup
{
    void Setup(SpecialOfferModel offer);
}

/// <summary>Base of the popups of special offers. They close when the time is over, but not during a purchase.</summary>
public abstract class SpecialOfferPopup : TimedOfferPopup, ISpecialOfferPopup, IProviderOf<SpecialOfferModel?>
{
    protected readonly List<SpecialOfferProductViewPlinthUI> productViews = [];

    ITimer? _timer;
    bool _isTimeOver, _isUsedUp;

    /// <summary>The offer; null until <see cref="Setup"/>.</summary>
    protected SpecialOfferModel? offerModel { get; private set; }

    public void Setup(SpecialOfferModel offer)
    {
        if (offerModel != null) return;
        offerModel = offer;
        offer.userData.SetLastOpenTime();
        Fill(offer);
    }

    SpecialOfferModel? IProviderOf<SpecialOfferModel?>.Get() => offerModel;

    /// <summary>Called once to fill the popup. End it with <see cref="Present(SpecialOfferModel, IEnumerable{SceneObject})"/>.</summary>
    protected abstract void Fill(SpecialOfferModel offer);

    /// <summary>Called in the frame of the payment, even if the popup is already gone.</summary>
    protected abstract void OnProductBought(SpecialOfferProductViewPlinthUI view);

    protected virtual void OnOfferTimeout() => onCloseButton();

    /// <summary>Shows lines below the offer's title and description.</summary>
    protected void Present(SpecialOfferModel offer, params IEnumerable<SceneObject?> lines)
    {
        var description = offer.description == "" ? null : new Column { Padding = new Insets(30, 0, 30, 0) }.In(Box.Across(),
            Fonts.BodyLight(42).Tells(align: TextAlign.Centre).In(Box.Across()).Key(offer.description));
        Present(offer.title != "" ? offer.title : "offer_button_special", [description, .. lines]);
    }

    /// <summary>Follows a timer and returns the line with its remaining time.</summary>
    protected SceneObject Watch(ITimer timer)
    {
        (_timer = timer).TimeOutEvent += OnTimerFinished;
        return TimeLeft(timer);
    }

    /// <summary>Returns the line with the remaining time of the showing, which starts now if there was none before.</summary>
    protected SceneObject WatchShowing(SpecialOfferUserData data)
    {
        if (data.TimerStartedTimestamp == 0) data.MarkTimerAsStarted();
        return Watch(data.timer);
    }

    /// <summary>Adds a product and returns its row; null if the product does not exist.</summary>
    /// <param name="productName">Sold instead of the offer's product at that index.</param>
    protected SceneObject? Sell(int productIndex, string? productName = null)
    {
        var view = new SpecialOfferProductViewPlinthUI();
        if (view.Init(offerModel!, productIndex, productName) is not { } row) return null;
        productViews.Add(view);
        view.ProductBought += OnProductBought;
        view.Sale.Settled = () =>
        {
            if (_isTimeOver && !IsDestroyed) OnOfferTimeout();
        };
        return row;
    }

    /// <summary>Marks the first product as bought, only once, since a second mark would count for the next showing.</summary>
    protected void UseUp()
    {
        if (_isUsedUp) return;
        _isUsedUp = true;
        offerModel?.userData.MarkProductAsBought(0);
    }

    protected override void onHide(PopupState prevState, bool isSilent)
    {
        _timer?.TimeOutEvent -= OnTimerFinished;
        base.onHide(prevState, isSilent);
    }

    protected override void Destroyed() => _timer?.TimeOutEvent -= OnTimerFinished;

    void OnTimerFinished(ITimer timer)
    {
        _isTimeOver = true;
        if (!productViews.Exists(static view => view.Sale.IsBuying)) OnOfferTimeout();
    }
}
