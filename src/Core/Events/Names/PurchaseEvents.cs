/*
 * Names five events of a purchase, from the attempt to its outcome, and the keys of their
 * arguments. The outer Args holds the shared keys, and the Args within each event's class adds
 * those of that event.
 */
namespace Spindrift.Core;

/// <summary>Events about buying in the shop.</summary>
public static class PurchaseEvents
{
    /// <summary>Keys of arguments that these events share.</summary>
    public static class Args
    {
        public const string productName = "productName", popupOpenID = "popupOpenID", price = "price", currency = "currency",
            priceString = "priceString", modifications = "modifications", placement = "placement";
    }

    /// <summary>The keys of one entry of <see cref="Args.modifications"/>.</summary>
    public static class Modification
    {
        /// <summary>
        /// The texts are single letters, so an entry is read with "f" and "v", not with "field" and
        /// "value".
        /// </summary>
        public const string model_name = "m", field = "f", value = "v", delta = "d";
    }

    public static class TryPurchaseEvent
    {
        public const string name = "ProductController.tryPurchase";

        public static class Args
        {
            /// <summary>
            /// The text has one "r" in "Curency", as in the four other events here, whereas the
            /// shared key "currency" has two.
            /// </summary>
            public const string isRealCurency = "isRealCurency";
        }
    }

    public static class PurchasingRequest
    {
        public const string name = "ProductController.purchasingRequest";

        public static class Args
        {
            public const string isRealCurency = "isRealCurency";
        }
    }

    public static class SuccessPurchasing
    {
        public const string name = "ProductController.successPurchasing";

        public static class Args
        {
            /// <summary>
            /// trackPriceLess has the same text as TRACK_PRICELESS in
            /// CommonEventsAndConstants.Args, so either constant reaches the value.
            /// </summary>
            public const string isRealCurency = "isRealCurency", trackPriceLess = "trackPriceLess";
        }
    }

    public static class CanceledPurchasing
    {
        public const string name = "ProductController.canceledPurchasing";

        public static class Args
        {
            public const string isRealCurency = "isRealCurency";
        }
    }

    public static class FailurePurchasing
    {
        public const string name = "ProductController.failurePurchasing";

        public static class Args
        {
            /// <summary>
            /// The constant message stands for the key "failureData", so a lookup of "message" does
            /// not find what was stored through it.
            /// </summary>
            public const string isRealCurency = "isRealCurency", message = "failureData";
        }
    }
}
