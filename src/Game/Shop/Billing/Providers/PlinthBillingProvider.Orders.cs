/*
 * Sends purchase requests to the store and carries paid orders through to their confirmation.
 * InitiatePurchase only places the request; the answer comes later through one of the handlers
 * that Listening attaches. A paid order goes from HandlePurchasePending to Deliver, which notes it
 * in _granting and calls OnPurchaseComplete. When the grant ends, OnGrantEnded takes the order out
 * again and, if the goods were given, ConfirmWhenStored confirms it. An order that fails, is
 * cancelled or is deferred never enters _granting.
 */
using Args = Spindrift.Shop.BillingManager.Events.SuccessPurchasing.Args;

namespace Spindrift.Shop;

/// <summary>The handling of store orders, from the request to the confirmation. That comes last: see <see cref="ProductGrant"/>.</summary>
public sealed partial class PlinthBillingProvider
{
    const string NotForSale = "Not purchasing product, either is not found or is not available for purchase";

    /// <summary>Real seconds that a grant waits for a scene when none is loading.</summary>
    const float StuckSeconds = 10;

    /// <summary>Orders that are paid and not yet granted.</summary>
    readonly Dictionary<PurchasableProduct, StoreOrder> _granting = [];

    public override void InitiatePurchase(IPurchasableProduct purchasableProduct)
    {
        base.InitiatePurchase(purchasableProduct);
        var id = purchasableProduct.ProductName;
        DebugConsole.Log($"BuyProduct({id})");
        // Both refusals end in Fail, so the request is answered at once. A request that reaches
        // the store is answered later by a handler.
        if (storeController is null)
        {
            DebugConsole.Log("Failed to buy product: storeController == null");
            Fail(purchasableProduct, "Store is not initialized");
        }
        else if (storeController.GetProductById(id) is { AvailableToPurchase: true } product)
        {
            DebugConsole.Log($"Purchasing product asychronously: '{id}'");
            storeController.PurchaseProduct(product);
        }
        else
        {
            DebugConsole.Log("BuyProductID: FAIL. " + NotForSale);
            Fail(purchasableProduct, NotForSale);
        }
    }

    protected override IEnumerator ApplyPurchasedProduct(PurchasableProduct product)
    {
        Say("ApplyPurchasedProduct " + product.ProductName);
        // Permanent products first wait for a lobby or game scene; others go straight to the base
        // class.
        return product.IsNonConsumable ? ApplyNonConsumable(product) : base.ApplyPurchasedProduct(product);
    }

    /// <summary>
    /// Confirms a granted order. One that was not granted stays with the store, which delivers it again at the next start.
    /// </summary>
    protected override void OnGrantEnded(PurchasableProduct product)
    {
        // The order leaves _granting even if the grant failed. Otherwise Deliver would take a
        // later delivery of the same transaction for one still in progress and drop it.
        if (_granting.Remove(product, out var order) && product.IsGranted) Run(ConfirmWhenStored(order));
    }

    IEnumerator ApplyNonConsumable(PurchasableProduct product)
    {
        Say($"ApplyNonConsumable {product.ProductName} ActiveSceneType = {ActiveSceneType}");
        yield return WaitForGameScene();
        yield return base.ApplyPurchasedProduct(product);
    }

    IEnumerator WaitForGameScene()
    {
        // Only time outside loading counts, and loading sets it back to zero. With 4 seconds in an
        // unknown scene, then a preloader, then an unknown scene again, the wait lasts another
        // full 10 seconds.
        for (var stuck = 0f; ActiveSceneType is not (SceneType.Lobby or SceneType.InGame);)
        {
            stuck = IsLoading ? 0 : stuck + Time.UnscaledDelta;
            if (stuck >= StuckSeconds)
            {
                Say($"WaitForGameScene giving up wait, ActiveSceneType={ActiveSceneType} — applying anyway", LogLevel.Warning);
                // Ending normally lets ApplyNonConsumable go on to the grant, so a paid product is
                // not held back by a scene that never comes.
                yield break;
            }
            yield return null;
        }
    }

    /// <summary>
    /// Runs as a coroutine because Deliver may have to wait for the player's data. An order without
    /// a product is only logged and stays unconfirmed.
    /// </summary>
    void HandlePurchasePending(StoreOrder order)
    {
        Say("HandlePurchasePending");
        if (order.Product is { } product) Run(Deliver(order, product));
        else Say("HandlePurchasePending: order has no product", LogLevel.Error);
    }

    IEnumerator Deliver(StoreOrder order, StoreProduct product)
    {
        while (!HasPlayer) yield return null;       // while the player's data is being reloaded, it cannot tell what was granted
        var (id, transaction) = (product.Definition.Id, order.TransactionId);
        // The same transaction may arrive again while its first grant is still running, and a
        // second grant must not start. Orders with an empty id are not compared, since unrelated
        // ones would look equal.
        if (transaction != "" && _granting.Values.Any(other => other.TransactionId == transaction)) yield break;
        // The goods were given earlier but the order is still open, so only the confirmation is
        // made up for.
        if (ProductGrant.IsRecorded(transaction))
        {
            yield return ConfirmWhenStored(order);
            yield break;
        }
        Say($"HandlePurchasePending {id} {product.Definition.Type}");
        // New means that the player has asked for this product and does not own it yet. An order
        // delivered at the start, with nothing asked for, is granted just the same, but it sends
        // PurchasesRestored instead of the purchase event.
        var isNew = Asked?.ProductName == id && !purchasedNonConsumables.Contains(id);
        if (isNew) TrackPurchase(product, order);
        var paid = ProductToPurchasableProduct(product, transaction);
        // Must come before OnPurchaseComplete: if the grant ended within that call, OnGrantEnded
        // would not find the order and it would stay unconfirmed.
        _granting[paid] = order;
        OnPurchaseComplete(paid);
        if (!isNew) BillingManager.Events.Send(BillingManager.Events.PurchasesRestored.name, new GameEventsArgs());
    }

    IEnumerator ConfirmWhenStored(StoreOrder order)
    {
        // The record of the grant must be stored first. If the game stopped between a confirmation
        // and the save, the store would no longer deliver an order whose goods were lost.
        yield return ProductGrant.WaitUntilStored();
        storeController!.ConfirmPurchase(order);
    }

    void TrackPurchase(StoreProduct product, StoreOrder order)
    {
        var args = new GameEventsArgs(this);
        // A product without metadata is reported with the amount "0".
        args.SetArg(Args.realPriceValue, Invariant(product.Metadata?.Price ?? 0));
        args.SetArg(Args.realPriceCurrency, product.Metadata?.IsoCurrencyCode);
        args.SetArg(Args.transactionId, order.TransactionId);
        args.SetArg(Args.reciept, order.Receipt);
        args.SetArg(Args.originalPurchaseJson, "");
        args.SetArg(Args.productId, product.Definition.Id);
        args.SetArg(Args.productName, product.Definition.Id);
        args.SetArg(Args.valid, true);
        args.SetArg(Args.productType, product.Definition.Type);
        BillingManager.Events.Send(BillingManager.Events.SuccessPurchasing.name, args);
    }

    /// <summary>
    /// PurchaseType keeps the store's type as a number, which IsNonConsumable compares later.
    /// Without an orderId the result has no transaction, as for failed orders and for products
    /// found among earlier purchases.
    /// </summary>
    static PurchasableProduct ProductToPurchasableProduct(StoreProduct product, string? orderId = null) =>
        new(product.Definition.Id, product.Metadata?.Description, product.Metadata?.Title)
        {
            RealPrice = true, PurchaseResponseData = orderId, PurchaseType = (int)product.Definition.Type,
            PriceInLocalCurrency = product.Metadata?.Price ?? 0, CurrencyType = product.Metadata?.IsoCurrencyCode,
        };

    static PurchasableProduct? ProductOf(StoreOrder order) => order.Product is { } product ? ProductToPurchasableProduct(product) : null;

    void HandlePurchaseFailed(FailedOrder order)
    {
        var product = ProductOf(order);
        // Cancelling by the player raises PurchaseCancelled, without a reason; other causes go to
        // Fail with the store's reason and details.
        if (order.Reason == PurchaseFailureReason.UserCancelled)
        {
            DebugConsole.Log("Purchase cancelled: " + product?.ProductName);
            OnPurchaseCancelled(product);
            return;
        }
        Log.Warning($"Purchase failed: {product?.ProductName} reason: {order.Reason} {order.Details}");
        Fail(product, $"{order.Reason}: {order.Details}");
    }

    /// <summary>
    /// Only logs. The goods were given before the confirmation was requested, so its outcome
    /// changes nothing here.
    /// </summary>
    void HandlePurchaseConfirmed(StoreOrder order)
    {
        if (order is FailedOrder failed) Say($"HandlePurchaseConfirmed failed: {failed.Reason} {failed.Details}", LogLevel.Error);
        else Say("HandlePurchaseConfirmed " + order.Product?.Definition.Id);
    }

    void HandlePurchaseDeferred(StoreOrder order)
    {
        var id = order.Product?.Definition.Id;
        Say("HandlePurchaseDeferred " + id);
        // A deferred order without an id is taken to be the requested one. If the player asked for
        // A and the order names B, the purchase of A stays in progress.
        if (Asked is { } asked && (id ?? asked.ProductName) == asked.ProductName) LetGo("purchases_deferred");
    }

    /// <summary>Unlocks the game while an order is undecided, which may take days. The goods are given when it completes.</summary>
    void LetGo(string messageKey)
    {
        OnPurchaseCancelled(Asked);
        PurchasePopups.Tell(messageKey);
    }
}
