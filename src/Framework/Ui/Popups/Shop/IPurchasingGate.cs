namespace Spindrift.Framework;

/// <summary>What popups need to know about the store. The billing code registers it as a service.</summary>
public interface IPurchasingGate
{
    string CurrentStoreName { get; }

    PurchasingAvailability IsPurchasingAvailable { get; }
}
