namespace Spindrift.Framework;

/// <summary>What a product costs in the store.</summary>
public sealed class ProductPriceModel(int id, string name) : GEModel(id, name), IProductLinkModel
{
    /// <summary>The store has no price for it.</summary>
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
