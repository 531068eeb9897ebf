namespace Spindrift.Offers;

/// <summary>Sells each product of an offer once in a showing.</summary>
public sealed class SpecialOfferPopupPlinthUI : SpecialOfferPopup, IAnimatableBehaviour
{
    /// <summary>The animator's number: the index of the product whose purchase is being celebrated, else -1.</summary>
    public const string ANIMATOR_EVENT_STATE = "OfferStatus";

    /// <summary>For movements of its own after a purchase. Its states call <see cref="StopAnimation"/> when they end.</summary>
    public Animator? animator;

    /// <summary>Of the animator, when all is bought and the popup stays.</summary>
    public string mergeTrigger = "Merge";

    /// <summary>A picture that the purchases put together.</summary>
    public SpecialOfferImagePlinthUI? offerImage;

    public bool closePopupIfEverythingBought = true;

    SceneObject? _timeLeft;

    public bool IsAnimationRunned { get; private set; }

    /// <summary>By its own rows: an offer that will come back has forgotten its purchases with the last one.</summary>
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

    /// <summary>The last one ends the offer's time, and so the popup.</summary>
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
