/*
 * Shows one store offer, in a layout chosen by its type. Cards for a gem or skin chest hold a
 * RewardedButton that calls GiveGems or OpenChest as the reward. The others carry a PurchaseButton
 * that reports to BuySuccessful, and they follow the purchase data so that VisualizeBuyingCard can
 * take them off the shelf once they are owned. Cards are made through Build, which attaches the
 * component to the tree that its own Layout creates.
 */
using Spindrift.AdOffers;
using Spindrift.Ads;
using Spindrift.Lobby;
using Spindrift.PlayerData;
using Spindrift.Shop;

namespace Spindrift.Meta;

/// <summary>A special offer of the store: either a permanent purchase that disappears once it is bought, or a reward for an ad.</summary>
public sealed class BarStoreSpecialCard : Component
{
    /// <summary>
    /// Used for both the text on the card and the gems given, so the two agree.
    /// </summary>
    public const int GemReward = 5;
    const float LeaveTime = 0.3f;

    public readonly StoreSpecialType m_storeSpecialType;
    public readonly PushButton m_button = new() { TextSize = 52 };

    readonly ChestGroupPrizeView? m_prizeView;
    readonly ChestLight _light = new();
    readonly Icon _picture = new();
    /// <summary>
    /// Null for purchases. Other methods use this to tell the two kinds of card apart.
    /// </summary>
    readonly RewardedButton? _ad;

    /// <summary>Whether the card is visible, so that it must leave with an animation.</summary>
    bool _isOnShelf;

    BarStoreSpecialCard(StoreSpecialType type, ChestGroupPrizeView? prizeView)
    {
        (m_storeSpecialType, m_prizeView) = (type, prizeView);
        if (type == StoreSpecialType.GEM_CHEST) _ad = new RewardedButton(m_button, AdPlacements.StoreGems, GiveGems);
        if (type == StoreSpecialType.SKIN_CHEST) _ad = new RewardedButton(m_button, AdPlacements.StoreChest, OpenChest);
    }

    static CoinPacks Packs => Resolver.Need<CoinPacks>();

    static IQZBillingProvider Billing => Resolver.Need<IQZBillingProvider>();

    /// <summary>Whether the offer was bought. The VIP subscription also removes ads.</summary>
    bool IsBought => m_storeSpecialType switch
    {
        StoreSpecialType.COIN_X2 => Packs.CoinX2,
        StoreSpecialType.COIN_X3 => Packs.CoinX3,
        _ => Billing.PurchasedNonConsumables.Any(static owned => owned is ShopProducts.NoAds or ShopProducts.VipAdFree),
    };

    /// <summary>Builds a card that is as wide as its parent.</summary>
    /// <param name="prizeView">Shows the contents of the chest.</param>
    public static SceneObject Build(StoreSpecialType type, ChestGroupPrizeView? prizeView = null)
    {
        // The card must exist before its layout, because the layout places the button and picture
        // that belong to it.
        var card = new BarStoreSpecialCard(type, prizeView);
        return card.Layout().Named(type.ToString()).With(card);
    }

    /// <summary>Updates the button of an offer that needs an ad.</summary>
    public void FillButton() => _ad?.Offer(true);

    internal void OpenChest()
    {
        // The prizes are granted before the check below, so the player gets them even if the card
        // has been switched off by now. Only the show is skipped then.
        var prizes = ChestPrizes.Grant(ChestType.STORE);
        if (!IsOn) return;
        // The duration depends on the number of prizes, and the picture stays an open chest for
        // that long before it closes again.
        var (chest, seconds) = (FlightLayer.OnScreen(_picture.Object), ChestGroupPrizeView.Duration(prizes.Count));
        _picture.Name = Icons.OpenCommon;
        _picture.Object.PopIn();
        _picture.Object.Later(seconds, () => _picture.Name = Icons.ChestCommon).Unscaled();
        _light.Play(chest, seconds: 0.6f);
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Chest);
        m_prizeView?.ShowView(prizes, chest);
    }

    protected override void Wake()
    {
        // Ad rewards can be taken repeatedly and never leave the shelf, so they do not follow
        // purchases.
        if (_ad != null) return;
        // Both sources are needed: the coin offers are looked up in the packs, the removal of ads
        // in the billing provider's list.
        var (packs, billing) = (Packs, Billing);
        this.Follow(VisualizeBuyingCard)
            .Event(show => packs.Changed += show, show => packs.Changed -= show)
            .Event(show => billing.PurchasedNonConsumablesChanged += show, show => billing.PurchasedNonConsumablesChanged -= show);
    }

    /// <summary>
    /// Brings the ad offer up to date each time the card appears.
    /// </summary>
    protected override void Enable() => FillButton();

    protected override void Disable()
    {
        // An offer bought while the card is hidden then disappears at once, without an animation
        // that nobody saw begin.
        _isOnShelf = false;
        // The card may be hidden while the chest is open, so the closed picture is restored here
        // and not left to the delayed change.
        if (m_storeSpecialType == StoreSpecialType.SKIN_CHEST) _picture.Name = Icons.ChestCommon;
    }

    void GiveGems() => Goods.Give(_picture, (Currency.Gems, GemReward));

    void BuySuccessful(BuyResult result)
    {
        // Only coin offers are recorded here. IsBought reads the removal of ads from the billing
        // provider, so what remains to do for it is to hide the banner.
        if (m_storeSpecialType == StoreSpecialType.REMOVE_ADS) Resolver.Find<IBannerManager>()?.RequestHideBanner();
        else Packs.SetBought(m_storeSpecialType);
    }

    /// <summary>
    /// An offer that is not bought is marked as visible. If it is bought later, it shrinks for 0.3
    /// seconds after a delay of 0.3 and then leaves; one that was already owned when first checked
    /// leaves at once.
    /// </summary>
    void VisualizeBuyingCard()
    {
        if (!IsBought) _isOnShelf = true;
        else if (_isOnShelf) Object.ScaleTo(0, LeaveTime).Ease(Ease.SineIn).After(LeaveTime).Unscaled().Then(Leave);
        else Leave();
    }

    /// <summary>Hides the card, and also its row if no other card is left in it.</summary>
    void Leave()
    {
        // Must come before the check of the row, which includes this card. If COIN_X2 is bought,
        // its row stays for REMOVE_ADS and goes only when that has left too.
        Object.ActiveSelf = false;
        if (Object.Parent!.Children.All(static card => !card.ActiveSelf)) Object.Parent.ActiveSelf = false;
    }

    /// <summary>
    /// The last case serves SKIN_CHEST, the one type not named above it.
    /// </summary>
    SceneObject Layout() => m_storeSpecialType switch
    {
        StoreSpecialType.COIN_X3 => Banner(),
        StoreSpecialType.COIN_X2 => ForGood(ShopProducts.CoinX2, OfferArt.Gold, "product_coinx2", Icons.Coin,
            Gems(ShopProducts.CoinX2, 44).In(Box.From(34, 112, 56))),
        StoreSpecialType.REMOVE_ADS => ForGood(ShopProducts.NoAds, new(Palette.Abyss5, Palette.Abyss3), "product_noads", Icons.NoAds,
            Fonts.Body(32, Palette.Foam).Tells().Shrinks(22).At(34, 98, 280, 80).Key("store_noads_text")),
        StoreSpecialType.GEM_CHEST => ForAnAd(Icons.Gem, Fonts.Number(76, Palette.White).Lifted().Says($"+{GemReward}", TextAlign.Left)),
        _ => ForAnAd(Icons.ChestCommon, Title(58), "store_chest"),
    };

    SceneObject Banner()
    {
        m_button.TextSize = 68;
        return new TileFace { Paint = OfferArt.Ember, IsSideways = true }.In(Box.Across(370),
            OfferArt.Rays(0.79f, 0.6f),
            new Mask().In(Box.Fill(), OfferArt.Rings(ballRadius: 58, tileRadius: 44).At(550, -72, 460, 460)),
            Fonts.Label(38, Palette.SaffronHi).Says(align: TextAlign.Left).Shrinks(26).At(48, 36, 500, 52).Key("store_epic_pack"),
            Title(124).At(44, 92, 520, 140).Key("product_coinx3"),
            Gems(ShopProducts.CoinX3, 60).In(Box.From(48, 246, 76)),
            Sold(ShopProducts.CoinX3, Box.At(654, 216, 308, 120)));
    }

    /// <summary>
    /// The button gets what the margins leave of the tile's height: 306 - 188 - 24 = 94 units.
    /// </summary>
    SceneObject ForGood(string product, Paint paint, string titleKey, string icon, SceneObject note) =>
        new TileFace { Paint = paint }.In(Box.Across(306),
            new Icon(icon).In(Box.On(1, 1, 124, 124, x: -86, y: -94)),
            Title(62).In(Box.Fill(32, 22, 160, 206)).Key(titleKey),
            note,
            Sold(product, Box.Fill(28, 188, 28, 24)));

    /// <summary>
    /// Title and button start at 222 and 218, to the right of the picture, which ends at 42 + 148 =
    /// 190.
    /// </summary>
    SceneObject ForAnAd(string icon, Label title, string titleKey = "")
    {
        (_picture.Name, m_button.TextSize) = (icon, 46);
        var tile = new TileFace().In(Box.Across(232),
            _picture.At(42, 44, 148, 148),
            title.In(Box.Fill(222, 18, 24, 128)).Key(titleKey),
            m_button.In(Box.Fill(218, 116, 28, 24)).Key("free"));
        if (m_storeSpecialType != StoreSpecialType.SKIN_CHEST) return tile;
        tile.Add(_light.In(Box.Of(0, 0)));
        // As the first child the light is drawn behind the picture and the texts.
        _light.Object.SiblingIndex = 0;
        return tile;
    }

    /// <summary>
    /// Turns the card's own button into a purchase button for the product, with the store as the
    /// place of purchase.
    /// </summary>
    SceneObject Sold(string product, Box box) =>
        m_button.In(box).With(new PurchaseButton { ProductName = product, Placement = PurchasePlacements.Store, Bought = BuySuccessful });

    /// <summary>
    /// Long translations may shrink to half the size, for example from 124 to 62.
    /// </summary>
    static Label Title(float size) => Fonts.Display(size, Palette.White).Lifted().Says(align: TextAlign.Left).Shrinks(size / 2);

    /// <summary>
    /// The amount is read from the product itself, so the text follows the product's definition.
    /// </summary>
    static Label Gems(string product, float size) => Fonts.Number(size, Palette.White).Lifted()
        .Says($"<sprite name=\"{Icons.Gem}\"> +{Products.Named(product)?.AmountOf(Currency.Gems)}", TextAlign.Left);
}
