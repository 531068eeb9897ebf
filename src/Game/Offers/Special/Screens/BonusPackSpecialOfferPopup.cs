/*
 * Extends the single-product popup with a bonus row and hands over the bonus when the main product
 * is bought. The base popup's Fill asks RealCurrencyProduct what to sell and Below for the extra
 * row, and Below also stores the bonus that OnProductBought needs later.
 */
using Spindrift.Shop;

namespace Spindrift.Offers;

/// <summary>Gives a second product with the one it sells. The offer's "customSettings" name them as "product" and "bonusProduct".</summary>
public sealed class BonusPackSpecialOfferPopup : GenericSpecialOfferPopup
{
    string? productName, _bonusName;
    ProductModel? _bonus;
    SceneObject? _bonusRow;

    /// <summary>
    /// A name passed to Setup wins over the setting; an empty setting becomes null, which selects
    /// the offer's first product.
    /// </summary>
    protected override string? RealCurrencyProduct =>
        productName ?? (offerModel!.customSettings.GetString("product", "") is { Length: > 0 } named ? named : null);

    public void Setup(SpecialOfferModel offer, string productName, string bonusProductName)
    {
        (this.productName, _bonusName) = (productName, bonusProductName);
        // The names must be stored first, because this call fills the popup at once.
        Setup(offer);
    }

    protected override SceneObject? Below(SpecialOfferModel offer)
    {
        if ((_bonus = offer.Sold(_bonusName ?? offer.BonusProductName)) is null) return null;
        var chips = new Row { Spacing = 16, Pack = Pack.End }.In(Box.Fill(left: 380, right: 36));
        ResourceViews.Chips().BuildProductRewardView(_bonus, chips);
        return _bonusRow = new TileFace { Paint = OfferArt.Gold, IsSideways = true }.In(Box.Across(150),
            new Icon(Icons.Gift).At(30, 18, 104, 104),
            Fonts.Display(64, Palette.White).Lifted().Says().Shrinks(32).At(150, 26, 220, 90).Key("offer_bonus"),
            chips);
    }

    protected override void OnProductBought(SpecialOfferProductViewPlinthUI view)
    {
        if (_bonus != null) Resolver.Need<ImmortalInAppProductController>().TryPurchaseProduct(_bonus);
        // The row exists only if a bonus was found, so _bonus is not null here.
        if (_bonusRow.Live() is { } row) Goods.Fly(row, _bonus!);
        base.OnProductBought(view);
    }
}
