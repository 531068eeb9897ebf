namespace Spindrift.Framework;

/// <summary>What popups have to know of the store. Whoever does the billing offers it as a service.</summary>
public interface IPurchasingGate
{
    string CurrentStoreName { get; }

    PurchasingAvailability IsPurchasingAvailable { get; }
}
