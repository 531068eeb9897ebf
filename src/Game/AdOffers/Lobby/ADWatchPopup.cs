/*
 * Lays out a window whose button plays a rewarded ad, and hands out the product when the ad
 * succeeds. Layout ties the button to Give, Start enables it, and Give requests the product and
 * closes the popup once it is granted.
 */
using Spindrift.Ads;
using Spindrift.Shop;

namespace Spindrift.AdOffers;

/// <summary>Gives the product of the lobby's ad location for watching an ad.</summary>
public sealed class ADWatchPopup : PlinthUIPopup
{
    readonly PushButton _button = new() { TextSize = 68, Breathes = true };
    /// <summary>
    /// May be null if there is no such product; Start then leaves the offer off.
    /// </summary>
    readonly ProductModel? _reward = Products.Named(AdPlacements.LobbyReward);
    RewardedButton _ad = null!;

    public override void onCloseButton()
    {
        // Closing is ignored while an ad is being watched, so the popup is still there for the
        // result.
        if (!_ad.IsWatching) base.onCloseButton();
    }

    protected override SceneObject Layout()
    {
        _ad = new RewardedButton(_button, AdPlacements.LobbyReward, Give);
        var (offer, take) = AdLook.IsVip ? ("ad_watch_vip", "claim") : ("ad_watch_text", "ad_watch_button");
        return OfferArt.Window("ad_watch_title", onCloseButton,
            new TileFace { Paint = OfferArt.Gold, IsSideways = true }.In(Box.Across(400),
                OfferArt.Rays(0.5f, 0.66f),
                PackTiles.Heap(Icons.Coin, 6, 150, Box.On(0.5f, 0.67f, 0, 0)),
                Fonts.Display(130, Palette.White).Lifted().Says($"+{_reward?.AmountOf(Currency.Coins)}")
                    .In(Box.Fill(top: 230, bottom: 24))),
            Fonts.BodyLight(42).Tells(align: TextAlign.Centre).In(Box.Across()).Key(offer),
            _button.In(Box.Of(560, 150)).Key(take));
    }

    protected override void Start() => _ad.Offer(_reward != null);

    void Give() => Resolver.Need<ImmortalInAppProductController>().TryPurchaseProduct(_reward, isGiven =>
    {
        // The popup may be gone by the time the answer comes; only the effects are skipped then.
        if (!isGiven || IsDestroyed) return;
        _ad.Offer(false);
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Prize);
        Goods.Fly(_button.Object, _reward!);
        onCloseButton();
    });
}
