namespace Spindrift.Core;

/// <summary>No record, whose text would show the receipt: that goes to no log and no file.</summary>
public class StoreOrder(StoreProduct? product, string transactionId = "", string receipt = "")
{
    /// <summary>Null when the store cannot tell.</summary>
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
