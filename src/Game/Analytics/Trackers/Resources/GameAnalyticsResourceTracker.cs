namespace Spindrift.Analytics;

/// <summary>The only reason that it knows is what was announced just before, such as a product that is being bought.</summary>
public sealed class GameAnalyticsResourceTracker(ResourceModel resource) : ResourceWatch(resource)
{
    string _lastProduct = "";
    double _lastPurchase;

    /// <summary>It holds for as long as a purchase takes, whatever was said.</summary>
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
