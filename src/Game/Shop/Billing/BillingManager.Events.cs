namespace Spindrift.Shop;

public sealed partial class BillingManager
{
    /// <summary>Game events of billing. Those of the controllers are in <see cref="PurchaseEvents"/>.</summary>
    public static class Events
    {
        public static class PurchasesRestored
        {
            public const string name = "Billing.Purchases.Restored";
        }

        public static class NonConsumablesChanged
        {
            public const string name = "Billing.NonConsumables.Changed";
        }

        /// <summary>The player has paid money for a product just requested. Never log or store its receipt.</summary>
        public static class SuccessPurchasing
        {
            public const string name = "UnibillProvider.successPurchasing";

            public static class Args
            {
                public const string realPriceValue = "realPriceValue", realPriceCurrency = "realPriceCurrency",
                    transactionId = "transactionId", reciept = "reciept", originalPurchaseJson = "originalPurchaseJson",
                    productId = "productId", productName = "productName", valid = "valid", productType = "productType";
            }
        }

        /// <summary>The player has seen a product's price.</summary>
        public static class ProductShow
        {
            public const string name = "ProductController.productShow";
        }

        internal static void Send(string name, GameEventsArgs? args = null) => Resolver.Find<IGameEventObserverble>()?.Notify(name, args);
    }
}
