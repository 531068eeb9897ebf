/*
 * Checks that the store can be used, waits a few frames under the lock and then hands the product
 * to billing, whose answer returns through the inherited observer methods. An unusable store ends
 * the attempt as cancelled and opens a popup.
 */
namespace Spindrift.Shop;

/// <summary>Buys for money, and tells the player why if the store cannot be used.</summary>
public sealed class RealCurrencyProductController : BillingManagerProductController
{
    /// <summary>Frames to wait so that the lock is visible before the store covers the screen.</summary>
    const int FramesBeforeStore = 3;

    public string noInternetPopupName = nameof(NoInternetPopup), notSupportedPopupName = PurchasePopups.NotSupported,
        unavailablePopupName = "";

    Routine? _waiting;

    public override bool LockUIDuringPurchase => Billing.IsLockUIDuringPurchase();

    protected override bool IsRealPrice => true;

    /// <summary>
    /// With unavailablePopupName left empty, every reason except NotSupported leads to the
    /// no-internet popup, even when online.
    /// </summary>
    public string GetFailPopupName(BillingFailReason.Type failType) =>
        failType == BillingFailReason.Type.NotSupported ? notSupportedPopupName
        : string.IsNullOrEmpty(unavailablePopupName) || !Game.Current.Devices.Machine.IsOnline ? noInternetPopupName
        : unavailablePopupName;

    public override void StoreEventArgs(GameEventsArgs eventArgs)
    {
        base.StoreEventArgs(eventArgs);
        eventArgs.SetStorePrice(Product);
    }

    public override void AbortPurchase()
    {
        // An abort during the wait keeps the store from opening.
        _waiting?.Stop();
        base.AbortPurchase();
    }

    public override void PurchaseFailed(IPurchasableProduct? productsInformation, BillingFailReason? reason)
    {
        // Worked out before the base call, whose listeners may start another purchase and so clear
        // isAborted.
        var isUnsupported = !isAborted && IsOwn(productsInformation) && reason?.reason == BillingFailReason.Type.NotSupported;
        base.PurchaseFailed(productsInformation, reason);
        if (isUnsupported) PurchasePopups.Open(notSupportedPopupName);
    }

    protected override void PurchaseProduct()
    {
        var availability = Billing.IsPurchasingAvailable;
        if (availability)
        {
            _waiting = CoroutineRunner.ImmortalInstance?.Run(WaitAndInitRealPurchase());
            return;
        }
        // Ends the purchase first, so the screen is unlocked before the popup opens.
        PurchaseCancelled(Product);
        PurchasePopups.Open(GetFailPopupName(availability.failType));
    }

    IEnumerator WaitAndInitRealPurchase()
    {
        for (var i = 0; i < FramesBeforeStore; i++) yield return null;
        _waiting = null;
        // If this attempt was aborted, its order may have arrived meanwhile.
        if (IsPurchasing) Billing.PurchseItem(PriceTypes.Real, Product, this);
    }
}
