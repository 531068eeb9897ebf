using Spindrift.Shop;

namespace Spindrift.AdOffers;

/// <summary>Sells the removal of banners and interstitials.</summary>
public sealed class NoAdsPopup : PlinthUIPopup
{
    internal const string Placement = "no_ads";

    protected override SceneObject Layout() => OfferArt.Window("product_noads", onCloseButton,
        new TileFace { Paint = OfferArt.Azure, IsSideways = true }.In(Box.Across(330),
            OfferArt.Rays(0.5f, 0.5f), new Icon(Icons.NoAds).In(Box.On(0.5f, 0.5f, 270, 270))),
        new Column { Spacing = 14 }.In(Box.Across(),
            Line(Icons.Check, "no_ads_breaks"), Line(Icons.Check, "no_ads_banner"), Line(Icons.Ad, "no_ads_rewards")),
        new PushButton { TextSize = 76, Breathes = true }.In(Box.Of(520, 150)).With(new PurchaseButton
        {
            ProductName = NoAdsParams.Products.FirstOrDefault(""), Placement = Placement, Bought = _ => Bought(),
        }));

    static SceneObject Line(string icon, string key) => new WellFace().In(Box.Across(96),
        new Icon(icon).In(Box.On(0, 0.5f, 60, 60, x: 62)),
        Fonts.Body(42).Says(align: TextAlign.Left).Shrinks(26).In(Box.Fill(left: 116, right: 24)).Key(key));

    void Bought()
    {
        if (!IsDestroyed) onCloseButton();
    }
}
