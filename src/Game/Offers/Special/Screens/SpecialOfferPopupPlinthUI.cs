namespace Spindrift.Offers;

/// <summary>Sells every product of an offer, each once in a showing.</summary>
public sealed class SpecialOfferPopupPlinthUI : SpecialOfferPopup, IAnimatableBehaviour
{
    /// <summary>Animator parameter: index of the product whose purchase is being celebrated, or -1.</summary>
    public const string ANIMATOR_EVENT_STATE = "OfferStatus";

    /// <summary>Optional animations after a purchase. The animator's states must call <see cref="StopAnimation"/> when they end.</summary>
    public Animator? animator;

    /// <summary>The animator's trigger for when everything is bought and the popup stays open.</summary>
    public string mergeTrigger = "Merge";

    /// <summary>Optional picture that is completed by the purchases.</summary>
    public SpecialOfferImagePlinthUI? offerImage;

    public bool closePopupIfEverythingBought = true;

    SceneObject? _timeLeft;

    public bool IsAnimationRunned { get; private set; }

    /// <summary>Read from its own rows, since a repeating offer resets its purchases as soon as everything is bought.</summary>
    bool IsEverythingBought => productViews.TrueForAll(static view => view.IsProductBought);

    public void HideTimer() => _timeLeft?.ActiveSelf = false;

    public void StartAnimation(string animationName) => IsAnimationRunned = true;

    public void StopAnimation(string animationName)
    {
        IsAnimationRunned = false;
        animator.Live()?.SetInteger(ANIMATOR_EVENT_STATE, -1);
    }

    public void AddAnimationCallback(Action callback, string animationName) => throw new NotImplementedException();

    protected override void Fill(SpecialOfferModel offer)
    {
        if (!offer.userData.IsAvailable)
        {
            ClosePopup();
            return;
        }
        _timeLeft = WatchShowing(offer.userData);
        SceneObject?[] rows = [.. offer.productNames.Select((_, index) => Sell(index))];
        Present(offer, [offerImage?.Init(productViews), _timeLeft, .. rows]);
    }

    /// <summary>Marks the product. The last one ends the offer's time, which closes the popup.</summary>
    protected override void OnProductBought(SpecialOfferProductViewPlinthUI view)
    {
        offerModel!.userData.MarkProductAsBought(view.productIndex);
        if (!Life.Alive(animator)) return;
        StartAnimation(ANIMATOR_EVENT_STATE);
        animator.SetInteger(ANIMATOR_EVENT_STATE, view.productIndex);
        if (IsEverythingBought && !closePopupIfEverythingBought) animator.SetTrigger(mergeTrigger);
    }

    protected override void OnOfferTimeout()
    {
        if (IsEverythingBought && !closePopupIfEverythingBought) HideTimer();
        else onCloseButton();
    }
}
