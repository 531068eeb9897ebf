namespace Spindrift.Offers;

/// <summary>A popup that a special offer may name.</summary>
public interface ISpecialOfferPopup
{
    void Setup(SpecialOfferModel offer);
}

/// <summary>What the popups of special offers share. One closes when its time is over, but never under a purchase.</summary>
public abstract class SpecialOfferPopup : TimedOfferPopup, ISpecialOfferPopup, IProviderOf<SpecialOfferModel?>
{
    protected readonly List<SpecialOfferProductViewPlinthUI> productViews = [];

    ITimer? _timer;
    bool _isTimeOver, _isUsedUp;

    /// <summary>Null until it is set up.</summary>
    protected SpecialOfferModel? offerModel { get; private set; }

    public void Setup(SpecialOfferModel offer)
    {
        if (offerModel != null) return;
        offerModel = offer;
        offer.userData.SetLastOpenTime();
        Fill(offer);
    }

    SpecialOfferModel? IProviderOf<SpecialOfferModel?>.Get() => offerModel;

    /// <summary>Once. It ends with <see cref="Present(SpecialOfferModel, IEnumerable{SceneObject})"/>.</summary>
    protected abstract void Fill(SpecialOfferModel offer);

    /// <summary>In the frame of the payment, also when the popup is gone.</summary>
    protected abstract void OnProductBought(SpecialOfferProductViewPlinthUI view);

    protected virtual void OnOfferTimeout() => onCloseButton();

    /// <summary>Under the offer's title and description.</summary>
    protected void Present(SpecialOfferModel offer, params IEnumerable<SceneObject?> lines)
    {
        var description = offer.description == "" ? null : new Column { Padding = new Insets(30, 0, 30, 0) }.In(Box.Across(),
            Fonts.BodyLight(42).Tells(align: TextAlign.Centre).In(Box.Across()).Key(offer.description));
        Present(offer.title != "" ? offer.title : "offer_button_special", [description, .. lines]);
    }

    /// <summary>The line of the time left.</summary>
    protected SceneObject Watch(ITimer timer)
    {
        (_timer = timer).TimeOutEvent += OnTimerFinished;
        return TimeLeft(timer);
    }

    /// <summary>The line of the showing's time. The showing begins now, if none ever has.</summary>
    protected SceneObject WatchShowing(SpecialOfferUserData data)
    {
        if (data.TimerStartedTimestamp == 0) data.MarkTimerAsStarted();
        return Watch(data.timer);
    }

    /// <param name="productName">In place of the offer's own at that index.</param>
    /// <returns>Null for a product that there is not.</returns>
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

    /// <summary>Marks the first product, once: a second mark would fall into the next showing.</summary>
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
