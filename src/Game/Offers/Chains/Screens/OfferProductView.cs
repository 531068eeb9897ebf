namespace Spindrift.Offers;

/// <summary>A product of a chain's offer. Its tag has the discount by the store's prices, or its own text where there is none.</summary>
public class OfferProductView : ProductRow
{
    const string Placement = "offer";

    public OfferProduct offerProduct { get; private set; } = null!;

    protected override string TagText =>
        CalculateDiscount() is > 0 and var discount ? $"{discount}%" : offerProduct.LocalizedDiscountBlobText;

    protected override bool ShowsOldPrice => CalculateDiscount() > 0;

    /// <summary>Builds it; null for a product that the economy does not know.</summary>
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

/// <summary>There is one kind of label, so both are the same view.</summary>
public sealed class UIOfferProductView : OfferProductView;

/// <inheritdoc cref="UIOfferProductView"/>
public sealed class WickettOfferProductView : OfferProductView;
