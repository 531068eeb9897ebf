namespace Spindrift.Core;

public enum StoreProductType
{
    Consumable,
    NonConsumable,
}

/// <param name="Id">What the game calls it.</param>
public sealed record ProductDefinition(string Id, string StoreSpecificId, StoreProductType Type);

/// <summary>What the store tells of a product, in the player's language and currency.</summary>
public sealed record ProductMetadata(string PriceText, string IsoCurrencyCode, decimal Price, string Title, string Description);

/// <param name="Metadata">Null when the store does not sell it.</param>
public sealed record StoreProduct(ProductDefinition Definition, ProductMetadata? Metadata)
{
    public bool AvailableToPurchase => Metadata != null;
}
