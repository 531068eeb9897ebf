namespace Spindrift.Shop;

/// <summary>A price, and what it was before a discount.</summary>
public sealed class RealPriceViewProductControllerComponentWithSaleDivided : RealPriceViewProductCotrollerComponent
{
    public required IText oldPriceLabel;

    /// <summary>The share of the old price that is taken off.</summary>
    public float sale;

    /// <summary>Key of a text with the old price as {0}.</summary>
    public string oldPriceTemplate = "sale_old_price";

    public override void UpdateRealPriceView(string productPrice)
    {
        base.UpdateRealPriceView(productPrice);
        oldPriceLabel.Text = SalePrice.Label(productPrice, sale, oldPriceTemplate);
    }
}

/// <summary>A price, what it was before a discount, and what the player saves.</summary>
public sealed class RealPriceViewProductCotrollerComponentWithSale : RealPriceViewProductCotrollerComponent
{
    public required IText saleLabel;

    /// <summary>The share of the old price that is taken off.</summary>
    public float sale;

    /// <summary>Key of a text with the old price as {0} and the saving as {1}.</summary>
    public string saleLabelTemplate = "sale_saving";

    public override void UpdateRealPriceView(string productPrice)
    {
        base.UpdateRealPriceView(productPrice);
        saleLabel.Text = SalePrice.Label(productPrice, sale, saleLabelTemplate);
    }
}
