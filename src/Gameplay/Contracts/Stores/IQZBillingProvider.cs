namespace Spindrift.Gameplay;

public interface IQZBillingProvider
{
    /// <summary>The ids of the products that were bought permanently.</summary>
    IReadOnlyList<string> PurchasedNonConsumables { get; }

    event Action PurchasedNonConsumablesChanged;
}
