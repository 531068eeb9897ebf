/*
 * Adds the settings row and its restorer, whose final callback turns the result into a message.
 */
namespace Spindrift.Shop;

/// <summary>The "Restore purchases" row of the settings. The player always gets an answer.</summary>
static class RestoreRow
{
    internal const string Key = "purchases_restore";

    const int Order = 20;

    internal static void Install()
    {
        Services.Add(new PurchasesRestorer
        {
            onRestoreFinished = static isRestored => PurchasePopups.Tell(isRestored ? "purchases_restored" : "purchases_unavailable"),
        });
        SettingsRows.Add(new SettingsRow(Order, "restore", Key, Press));
    }

    internal static void Press()
    {
        // RestorePurchases returns silently if the provider is not initialized, so that case is
        // caught here and answered with a popup.
        if (Resolver.Need<BillingManager>().IsInitializeProvider) Resolver.Need<PurchasesRestorer>().RestorePurchases();
        else PurchasePopups.Open(PurchasePopups.Unavailable);
    }
}
