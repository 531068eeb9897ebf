/*
 * Refreshes the label once on waking, if the object has a controller, and again after each product
 * change.
 */
using System.Globalization;

namespace Spindrift.Shop;

/// <summary>Shows the amount of the first item in a product.</summary>
public class SimpleProductViewComponent : ProductControllerComponent
{
    public UIText? text;
    public string pattern = "{0}";

    protected override void OnProductModelChanged(BaseProductController sender, ProductModel? prevProductModel)
    {
        base.OnProductModelChanged(sender, prevProductModel);
        // Only gains count: deltas of -5 and 20 show 20, no gain shows 0.
        var amount = Product?.Gives().Find(static change => change.field_delta > 0)?.field_delta ?? 0;
        if (text) text.Text = string.Format(CultureInfo.CurrentCulture, pattern, amount);
    }
}
