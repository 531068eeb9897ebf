namespace Spindrift.Analytics;

/// <summary>The only reason that it knows is what was announced just before, such as a product that is being bought.</summary>
public sealed class GameAnalyticsResourceTracker(ResourceModel resource) : ResourceWatch(resource)
{
    string _lastProduct = "";
    double _lastPurchase;

    public void NotifyOfPurchase(string productName) => (_lastProduct, _lastPurchase) = (productName, Time.Real);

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
