namespace Spindrift.Core;

public enum StoreProductType
{
    Consumable,
    NonConsumable,
}

/// <param name="Id">The game's own id of the product.</param>
public sealed record ProductDefinition(string Id, string StoreSpecificId, StoreProductType Type);

/// <summary>The store's description of a product, in the player's language and currency.</summary>
public sealed record ProductMetadata(string PriceText, string IsoCurrencyCode, decimal Price, string Title, string Description);

/// <param name="Metadata">Null when the store does not sell the product.</param>
public sealed record StoreProduct(ProductDefinition Definition, ProductMetadata? Metadata)
{
    public bool AvailableToPurchase => Metadata != null;
}
