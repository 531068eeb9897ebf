namespace Spindrift.Analytics;

/// <summary>
/// Reports changes of a resource. The only reason it knows is one announced just before, such as the product being bought.
/// </summary>
public sealed class GameAnalyticsResourceTracker(ResourceModel resource) : ResourceWatch(resource)
{
    string _lastProduct = "";
    double _lastPurchase;

    /// <summary>Remembers the reason for <see cref="BaseResourceTracker.PURCHASE_GAP"/>. The timeout is ignored.</summary>
    public override void NotifyOfPurchase(string reason, float timeout) => (_lastProduct, _lastPurchase) = (reason, Time.Real);

    protected override void OnValueChanged(long prevValue)
    {
        if (Value == prevValue) return;
        var isBought = _lastProduct != "" && Time.Real - _lastPurchase <= BaseResourceTracker.PURCHASE_GAP;
        GameAnalyticsTracker.Send("resource", new()
        {
            ["flow"] = Value > prevValue ? "Source" : "Sink", ["currency"] = Name, ["amount"] = (float)Math.Abs(Value - prevValue),
            ["item_type"] = "default", ["item_id"] = isBought ? _lastProduct : BaseResourceTracker.Unknown,
        });
    }
}
