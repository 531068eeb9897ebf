namespace Spindrift.Shop;

/// <summary>Shows a price and, in a label of its own, the price before a discount.</summary>
public sealed class RealPriceViewProductControllerComponentWithSaleDivided : RealPriceViewProductCotrollerComponent
{
    public required IText oldPriceLabel;

    /// <summary>The discount as a fraction of the old price.</summary>
    public float sale;

    /// <summary>Key of a text with {0} for the old price.</summary>
    public string oldPriceTemplate = "sale_old_price";

    public override void UpdateRealPriceView(string productPrice)
    {
        base.UpdateRealPriceView(productPrice);
        oldPriceLabel.Text = SalePrice.Label(productPrice, sale, oldPriceTemplate);
    }
}

/// <summary>Shows a price, the price before a discount, and the saving.</summary>
public sealed class RealPriceViewProductCotrollerComponentWithSale : RealPriceViewProductCotrollerComponent
{
    public required IText saleLabel;

    /// <summary>The discount as a fraction of the old price.</summary>
    public float sale;

    /// <summary>Key of a text with {0} for the old price and {1} for the saving.</summary>
    public string saleLabelTemplate = "sale_saving";

    public override void UpdateRealPriceView(string productPrice)
    {
        base.UpdateRealPriceView(productPrice);
        saleLabel.Text = SalePrice.Label(productPrice, sale, saleLabelTemplate);
    }
}
