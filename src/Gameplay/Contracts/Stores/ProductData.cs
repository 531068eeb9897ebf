/*
 * Describes a product by its name and a type that separates consumables, permanent purchases and
 * subscriptions.
 */
namespace Spindrift.Gameplay;

public sealed class ProductData
{
    public string productName = "";
    public ApplicationProductType type;
}

public enum ApplicationProductType
{
    Consumable = 0,
    NonConsumable = 1,
    Subscription = 2,
}
