/*
 * Passes a restore request to the active provider and relays its start and its end to two
 * callbacks. The provider's events are subscribed only for the length of one restore.
 */
namespace Spindrift.Shop;

/// <summary>Asks the store again for permanent products that the player has bought.</summary>
public sealed class PurchasesRestorer : Component
{
    public Action? onRestoreStarted;
    public Action<bool>? onRestoreFinished;

    IBillingProvider? subscribedProvider;

    public bool IsRestoreInProgress => BillingManager.ActiveBillingProvider is { IsRestoreInProgress: true };

    public void RestorePurchases()
    {
        if (BillingManager.ActiveBillingProvider is not { IsInitialized: true, IsRestoreInProgress: false } provider) return;
        // Subscribed before the request, because RestoreStarted can be raised within it. The null
        // check prevents a second subscription.
        if (subscribedProvider is null)
        {
            subscribedProvider = provider;
            provider.RestoreStarted += OnRestoreStarted;
            provider.TransactionsRestored += OnTransactionsRestored;
        }
        provider.RestoreTransactions();
    }

    protected override void Destroyed() => Unsubscribe();

    void OnRestoreStarted() => Events.Tell(onRestoreStarted);

    void OnTransactionsRestored(bool success)
    {
        // Comes before the callback, so that a restore begun from there subscribes afresh.
        Unsubscribe();
        Events.Tell(onRestoreFinished, success);
    }

    void Unsubscribe()
    {
        subscribedProvider?.RestoreStarted -= OnRestoreStarted;
        subscribedProvider?.TransactionsRestored -= OnTransactionsRestored;
        subscribedProvider = null;
    }
}
