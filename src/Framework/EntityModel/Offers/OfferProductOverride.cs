namespace Spindrift.Framework;

/// <summary>One choice of what an offer sells. The first that is valid counts.</summary>
public abstract class OfferProductOverride
{
    public OfferProduct[] products = [];

    public abstract bool IsValid();
}

public sealed class DefaultOfferProductOverride : OfferProductOverride
{
    public override bool IsValid() => true;
}

public sealed class OfferProduct
{
    /// <summary>What is sold, and the product whose price is shown as the full one.</summary>
    public string productName = "", fullPriceProductName = "";

    public string discountBlobText = "", iconBlueprintName = "";
    public ProductModel? productModel, fullPriceProductModel;

    public string LocalizedDiscountBlobText =>
        discountBlobText.EndsWith('%') ? discountBlobText : Localization.Get(discountBlobText) ?? discountBlobText;
}
