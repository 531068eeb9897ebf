namespace Spindrift.Framework;

/// <summary>Something that is sold, be it a product of the economy or one that the store has told of.</summary>
public interface IPurchasableProduct
{
    /// <summary>Its id in the store.</summary>
    string ProductName { get; set; }

    string? title { get; set; }

    string? description { get; set; }

    decimal PriceInLocalCurrency { get; set; }

    /// <summary>Consumable, lasting or a subscription, as the store numbers them.</summary>
    int PurchaseType { get; set; }

    string? PurchaseResponseData { get; set; }

    /// <summary>The store's price for <see cref="string"/>, the game's for a dictionary from type to integer; else null.</summary>
    IProductPrice? GetProductPrice(Type productType);
}

/// <summary>A price as it is shown.</summary>
public interface IProductPrice
{
    string? CurrencyName { get; set; }

    /// <summary>The whole text of a store's price, or a dictionary from type to integer.</summary>
    object? Value { get; set; }

    /// <summary>The amount alone.</summary>
    string? NumericValue { get; set; }

    /// <summary>No price is known.</summary>
    bool Empty { get; set; }
}

public class BaseProductPrice : IProductPrice
{
    public string? CurrencyName { get; set; }

    public object? Value { get; set; }

    public string? NumericValue { get; set; }

    public bool Empty { get; set; }
}
