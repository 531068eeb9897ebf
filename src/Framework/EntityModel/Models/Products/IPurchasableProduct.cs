namespace Spindrift.Framework;

/// <summary>Something that can be bought: a product of the economy, or one reported by the store.</summary>
public interface IPurchasableProduct
{
    /// <summary>The product's id in the store.</summary>
    string ProductName { get; set; }

    string? title { get; set; }

    string? description { get; set; }

    decimal PriceInLocalCurrency { get; set; }

    /// <summary>The store's number for consumable, permanent or subscription.</summary>
    int PurchaseType { get; set; }

    string? PurchaseResponseData { get; set; }

    /// <summary>
    /// Returns the store's price for <see cref="string"/>, and the in-game price for a dictionary from type to integer; otherwise null.
    /// </summary>
    IProductPrice? GetProductPrice(Type productType);
}

/// <summary>A price for display.</summary>
public interface IProductPrice
{
    string? CurrencyName { get; set; }

    /// <summary>The store's price as text, or the in-game price as a dictionary from type to integer.</summary>
    object? Value { get; set; }

    /// <summary>The amount without the currency.</summary>
    string? NumericValue { get; set; }

    /// <summary>Whether no price is known.</summary>
    bool Empty { get; set; }
}

public class BaseProductPrice : IProductPrice
{
    public string? CurrencyName { get; set; }

    public object? Value { get; set; }

    public string? NumericValue { get; set; }

    public bool Empty { get; set; }
}
