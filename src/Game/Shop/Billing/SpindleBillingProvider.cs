/*
 * Passes on the active provider's list of owned products and relays its change event, so that
 * listeners need not know which provider is in use.
 */
namespace Spindrift.Shop;

/// <summary>Tells gameplay which permanent products the player owns.</summary>
public sealed class SpindleBillingProvider : IQZBillingProvider
{
    Action? _purchasedNonConsumablesChanged;
    IBillingProvider? _subscribedProvider;

    public event Action PurchasedNonConsumablesChanged
    {
        add
        {
            _purchasedNonConsumablesChanged += value;
            EnsureSubscribedToActiveProvider();
        }
        remove => _purchasedNonConsumablesChanged -= value;
    }

    public IReadOnlyList<string> PurchasedNonConsumables => BillingManager.ActiveBillingProvider?.PurchasedNonConsumables ?? [];

    void EnsureSubscribedToActiveProvider()
    {
        // Detaching first leaves a single Relay however many listeners are added, and moves it to
        // the provider active now.
        _subscribedProvider?.PurchasedNonConsumablesChanged -= Relay;
        _subscribedProvider = BillingManager.ActiveBillingProvider;
        _subscribedProvider?.PurchasedNonConsumablesChanged += Relay;
    }

    void Relay() => Events.Tell(_purchasedNonConsumablesChanged);
}
