namespace Spindrift.Offers;

/// <summary>
/// A product of an offer in a chain. Its tag shows the discount according to the store's prices, or its own text if there is none.
/// </summary>
public class OfferProductView : ProductRow
{
    const string Placement = "offer";

    public OfferProduct offerProduct { get; private set; } = null!;

    protected override string TagText =>
        CalculateDiscount() is > 0 and var discount ? Numbers.Percent(discount) : offerProduct.LocalizedDiscountBlobText;

    protected override bool ShowsOldPrice => CalculateDiscount() > 0;

    /// <summary>Builds the row; null if the economy does not know the product.</summary>
    public SceneObject? Setup(OfferProduct product, int place)
    {
        if ((offerProduct = product).productModel is not { } model) return null;
        var iconParent = new SceneObject("Icon", Box.On(0.16f, 0.46f, 200, 200));
        var picture = ProductIconFactory.CreateIcon(product, iconParent) is null ? model.image ?? "" : "";
        var tile = Build(model, product.fullPriceProductModel, picture, place, Placement);
        tile.Add(iconParent);
        iconParent.SiblingIndex = 1;
        return tile;
    }

    public void OnOfferBought() => ShowBought();
}

/// <summary>The same view under the name that the popups use, since there is only one kind of label.</summary>
public sealed class UIOfferProductView : OfferProductView;
