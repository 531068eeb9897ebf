namespace Spindrift.Framework;

/// <summary>A record that belongs to a product, and is removed when the product is replaced.</summary>
public interface IProductLinkModel
{
    int GetProductID();
}

/// <summary>Links a modification to a product by their ids.</summary>
public abstract class ProductLinkModel(int id, string name) : GEModel(id, name), IProductLinkModel
{
    [ModelField("modification_id")]
    public int Modification { get; set; }

    [ModelField("product_id")]
    public int Product { get; set; }

    public int GetProductID() => Product;
}

/// <summary>Links a product to a modification that it grants.</summary>
public sealed class ProductModificationLinkModel(int id, string name) : ProductLinkModel(id, name)
{
    public override bool HasNameField() => false;
}

/// <summary>Links a product to a modification that is part of its price.</summary>
public sealed class ProductInGameCurrencyLinkModel(int id, string name) : ProductLinkModel(id, name);
