using Spindrift.Shop;

namespace Spindrift.Offers;

/// <summary>A product of a special offer, sold for money or in-game currency. Its tag shows the discount set by the offer.</summary>
public sealed class SpecialOfferProductViewPlinthUI : ProductRow
{
    const string Placement = "special_offer";

    int _discount;

    public event Action<SpecialOfferProductViewPlinthUI>? ProductBought;

    public int productIndex { get; private set; }

    protected override string TagText => _discount > 0 ? Numbers.Percent(_discount) : "";

    /// <summary>Builds the row; null if the economy does not know the product.</summary>
    /// <param name="productName">Sold instead of the offer's product at that index.</param>
    public SceneObject? Init(SpecialOfferModel offer, int index, string? productName = null)
    {
        var pair = offer.productNames.ElementAtOrDefault(index);
        if (offer.Sold(productName ?? pair?.Product ?? "") is not { } product) return null;
        (productIndex, _discount) = (index, offer.discount);
        Sale.Bought = _ =>
        {
            ShowBought();
            Events.Tell(ProductBought, this);
        };
        if (offer.userData.IsProductBought(index)) ShowBought(pops: false);
        // A single product gets the warmest colour.
        var place = offer.productNames.Count > 1 ? index : 2;
        return Build(product, Products.Named(pair?.FullPriceProduct), product.image ?? "", place, Placement);
    }
}
