/*
 * Puts an amount into the pattern whenever a product is assigned or the component is enabled;
 * changes inside the product do not refresh it.
 */
using System.Globalization;

namespace Spindrift.Framework;

/// <summary>Writes how much a product gives of the first thing that it gives.</summary>
public class SimpleProductViewComponent : Component
{
    public UIText? text;
    public string pattern = "{0}";

    ProductModel? _product;

    public ProductModel? Product
    {
        get => _product;
        set
        {
            _product = value;
            Show();
        }
    }

    protected override void Enable() => Show();

    void Show()
    {
        if (!text) return;
        var changes = _product is { ApplicableModificationsAvailable: true } ? _product.ApplicableModifications : _product?.modifications;
        // Changes of -50, 20 and 5 give 20; without a product or a positive change it is 0.
        var amount = changes?.Find(static change => change.field_delta > 0)?.field_delta ?? 0;
        text.Text = string.Format(CultureInfo.CurrentCulture, pattern, amount);
    }
}
