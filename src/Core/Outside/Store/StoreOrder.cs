namespace Spindrift.Core;

/// <summary>
/// An order. It is not a record because the text of one would contain the receipt, which must not get into logs or files.
/// </summary>
public class StoreOrder(StoreProduct? product, string transactionId = "", string receipt = "")
{
    /// <summary>The product; null when the store does not say.</summary>
    public StoreProduct? Product => product;

    public string TransactionId => transactionId;

    public string Receipt => receipt;
}

public sealed class FailedOrder(StoreProduct? product, PurchaseFailureReason reason, string details = "") : StoreOrder(product)
{
    public PurchaseFailureReason Reason => reason;

    public string Details => details;
}

public enum PurchaseFailureReason
{
    Unknown,
    UserCancelled,
    PaymentDeclined,
    AlreadyOwned,
    StoreBusy,
}
