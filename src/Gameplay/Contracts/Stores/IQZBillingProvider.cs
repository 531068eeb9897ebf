namespace Spindrift.Gameplay;

public interface IQZBillingProvider
{
    /// <summary>Product ids.</summary>
    IReadOnlyList<string> PurchasedNonConsumables { get; }

    event Action PurchasedNonConsumablesChanged;
}
