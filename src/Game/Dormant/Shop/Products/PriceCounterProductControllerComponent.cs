/*
 * Writes the amount of GamePrice to the label when the product changes, with invariant formatting;
 * without a product or such a price the label keeps its previous text.
 */
using System.Globalization;
using Spindrift.Shop;

namespace Spindrift.Dormant;

/// <summary>Shows the first amount of a price in in-game currency.</summary>
public sealed class PriceCounterProductControllerComponent : ProductControllerComponent
{
    public IText? priceLabel;

    protected override void OnProductModelChanged(BaseProductController sender, ProductModel? prevProductModel)
    {
        base.OnProductModelChanged(sender, prevProductModel);
        if (Product?.GamePrice() is { } price) priceLabel?.Text = price.Amount.ToString(CultureInfo.InvariantCulture);
    }
}
