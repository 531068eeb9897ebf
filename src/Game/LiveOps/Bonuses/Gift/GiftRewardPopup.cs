/*
 * Plays the unwrapping of a gift and holds back its contents until the claim. Start runs Unwrap,
 * which opens the box, lets the base class show the contents and then reveals the claim and ad
 * buttons. A watched ad swaps the product for a doubled one through DoubleReward. Closing is the
 * claim: onCloseButton grants the product and raises Collected, on which GiftsRedeemController
 * starts the cooldown.
 */
using Spindrift.AdOffers;
using Spindrift.Meta;
using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>A gift box that opens by itself. Its contents are granted only when claimed, since an ad may double them first.</summary>
public sealed class GiftRewardPopup : RewardPopup
{
    public const string AdPlacement = "gift";

    const float delayBeforeOpenBox = 0.3f, delayForOpenBox = 0.6f;

    readonly PushButton doubleRewardButton = new() { IsDisplay = true, TextSize = 64, IconSize = 76 };
    readonly GiftBox _box = new("Coral");
    readonly RewardedButton _ad;
    bool isDelayActive = true, _isCollected, _isDoubled;

    public GiftRewardPopup() => _ad = new RewardedButton(doubleRewardButton, AdPlacement, DoubleReward) { WatchingChanged = LockClaim };

    /// <summary>Raised in the frame in which the gift is granted.</summary>
    public event Action? Collected;

    public override void onCloseButton()
    {
        if (isDelayActive || _isCollected || _ad.IsWatching || IsClosed) return;
        // Calls the base method directly, because the override here returns true without granting
        // anything. If the grant fails, Collected is not raised and no cooldown starts.
        if (!(_isCollected = base.PurchaseProduct()))
        {
            ClosePopup();
            return;
        }
        Events.Tell(Collected);
        OnDoubleRewardClick();
        base.onCloseButton();
    }

    public void DoubleReward()
    {
        if (_isDoubled || _isCollected || IsClosed || ProductModel is not { } single) return;
        // Set before the swap, so that a second call cannot double the doubled product and turn 50
        // into 200.
        _isDoubled = true;
        OnDoubleRewardClick();
        Stage.Selector.CLeanUp();
        InitProductController(new ProductModel(-1, "ad_fake_DoubleGiftHour") { modifications = single.Times(2).modifications }, false);
        // Calls the base Start, since this class's own would run the unwrapping again.
        base.Start();
    }

    public void OnDoubleRewardClick() => doubleRewardButton.Object.ActiveSelf = false;

    protected override bool PurchaseProduct() => true;

    protected override SceneObject Layout()
    {
        var layout = base.Layout();
        Stage.Header.Key = "gift_title";
        Stage.Container.Add(_box.Build(Box.Of(420, 420)));
        Stage.Claim.Object.Parent!.Add(doubleRewardButton.At(310, 1426, 460, 124).Named("Double").Key("dq_double"));
        Stage.Claim.Object.ActiveSelf = doubleRewardButton.Object.ActiveSelf = false;
        return layout;
    }

    protected override void Start()
    {
        if (!IsClosed) Run(Unwrap());
    }

    protected override void onResume(PopupState prevState)
    {
        base.onResume(prevState);
        // A pause during the unwrapping starts it over from the rattle. Once isDelayActive is
        // false, the box is not replayed.
        if (prevState == PopupState.Paused && isDelayActive) Run(Unwrap());
    }

    void LockClaim() => Stage.Claim.Interactable = !_ad.IsWatching;

    IEnumerator Unwrap()
    {
        _box.Rattle();
        yield return Wait.RealSeconds(delayBeforeOpenBox);
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Chest);
        _box.Open();
        _box.Object.ScaleTo(0, 0.25f).After(0.2f).Unscaled();
        base.Start();
        yield return Wait.RealSeconds(delayForOpenBox);
        // From here, about 0.9 seconds after the rattle began, onCloseButton accepts a claim.
        isDelayActive = false;
        Stage.Claim.Object.ActiveSelf = doubleRewardButton.Object.ActiveSelf = true;
        Stage.Claim.Object.PopIn();
        doubleRewardButton.Object.PopIn(0.08f);
        _ad.Offer(true);
    }
}
