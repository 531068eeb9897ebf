namespace Spindrift.Framework;

/// <summary>The price of a product in the store.</summary>
public sealed class ProductPriceModel(int id, string name) : GEModel(id, name), IProductLinkModel
{
    /// <summary>Whether the store has no price for the product.</summary>
    public bool Empty { get; set; }

    [ModelField("product_id")]
    public int product_id { get; set; }

    [ModelField("currency")]
    public string currency { get; set; } = "";

    [ModelField("price")]
    public string price { get; set; } = "";

    public ProductModel? product { get; set; }

    public int GetProductID() => product_id;

    public override bool HasNameField() => false;
}
