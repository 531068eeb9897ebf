/*
 * Lays out one bundle tile whose button buys the tracker's product, with the crossed-out old price
 * and the discount tag beside it. A purchase is reported to the tracker and closes the window.
 */
namespace Spindrift.Shop;

/// <summary>Sells coins, gems and keys at a discount to a player who keeps losing.</summary>
public sealed class UpgradeOfferPopup : UIDisplayWindow
{
    const float Discount = 0.5f;

    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, "UpgradeOfferPopup");

    protected override SceneObject Layout()
    {
        var (button, discount) = (new PushButton { TextSize = 64, Breathes = true }, Fonts.Display(56).OnCoral().Says());
        var sale = new PurchaseButton
        {
            ProductName = UpgradeOfferTracker.ProductName, Placement = PurchasePlacements.UpgradeOffer, Bought = Bought,
        };
        // Works from the button's own text, so it follows the store's price: 4.99 at half off
        // gives 9.98, shown as 9.99.
        var old = new OldPrice { priceText = button, discountText = discount, discount = Discount };
        var tile = PackTiles.Bundle(sale, OfferArt.Ember, Icons.ChestEpic, old.In(Box.Fill()), button);
        tile.Add(OfferArt.Tag(Box.At(-22, -22, 164, 76), angle: 6, discount.In(Box.Fill())));
        return OfferArt.Window("product_upgrade_offer", HideWindow,
            new Column { Padding = new Insets(30, 0, 30, 30) }.In(Box.Across(),
                Fonts.BodyLight(42).Tells(align: TextAlign.Centre).In(Box.Across()).Key("upgrade_offer_text")),
            tile);
    }

    void Bought(BuyResult result)
    {
        // Forgets the lost run, so that it does not bring the offer back at the next launch.
        Resolver.Find<UpgradeOfferTracker>()?.OnOfferBought();
        HideWindow();
    }
}
