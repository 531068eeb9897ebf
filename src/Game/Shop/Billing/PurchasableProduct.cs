namespace Spindrift.Shop;

/// <summary>A product as reported by a provider. Each completed purchase has its own instance, which is granted only once.</summary>
public sealed class PurchasableProduct(string name, string? description = "", string? title = "") : IPurchasableProduct
{
    public PurchasableProduct(IPurchasableProduct product) : this(product.ProductName, product.description, product.title) =>
        Model = product as ProductModel;

    public string? CurrencyType { get; set; }

    public string ProductName { get; set; } = name;

    public string? title { get; set; } = title;

    public string? description { get; set; } = description;

    public decimal PriceInLocalCurrency { get; set; }

    public int PurchaseType { get; set; }

    /// <summary>Id of the store's order, if there is one.</summary>
    public string? PurchaseResponseData { get; set; }

    public bool RealPrice { get; set; }

    /// <summary>Whether it is bought once and kept for good.</summary>
    public bool IsNonConsumable => PurchaseType == (int)StoreProductType.NonConsumable;

    /// <summary>The requested product, which may be a copy with other amounts, or else the economy's product of that name.</summary>
    internal ProductModel? Model { get => field ?? Products.Named(ProductName); init; }

    internal bool IsGranted { get; set; }

    public IProductPrice GetProductPrice(Type productType) => new BaseProductPrice { Value = "" };
}
