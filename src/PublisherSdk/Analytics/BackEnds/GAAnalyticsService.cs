namespace Spindrift.PublisherSdk;

/// <summary>Installs GameAnalytics, which receives completed purchases from the hub and ad revenue from the network itself.</summary>
public sealed class GameAnalyticsInstaller : AbstractAnalyticsInstaller<GAAnalyticsService>
{
    protected override void InstallCategories(GAAnalyticsService service) => Add<IInAppPurchasesAnalytics>(service);
}

public sealed class GAAnalyticsService : AbstractAnalyticsService, IInAppPurchasesAnalytics
{
    public override string ServiceName => "GameAnalytics";

    public override void Initialize(bool isTrackingEnabled)
    {
        base.Initialize(isTrackingEnabled);
        Orbisk.Logger.LogInfo("Initialize GameAnalytics");
        OrbiskAdvertising.NetworkNews += Hear;
        InvokeOnServiceInitialized(InitializationStatus.Success);
    }

    public override void SendEvent(string eventName, IReadOnlyDictionary<string, object>? properties = null, bool force = false) =>
        SendEventToService(eventName, properties, force);

    /// <summary>Reports a purchase without receipt and signature: collected events may end up in a file.</summary>
    public void LogPurchaseSuccess(PurchaseInfo purchase, PurchaseProof proof)
    {
        Collector?.Collect(ServiceName, "business", new Dictionary<string, object>
        {
            ["currency"] = purchase.CurrencyCode, ["amount"] = Hundredths(purchase.LocalizedPrice), ["item_type"] = proof.ProductType,
            ["item_id"] = purchase.ProductId, ["cart_type"] = purchase.Placement,
        });
        Orbisk.Logger.LogEvent(ServiceName, $"Item purchased (productId: {purchase.ProductId})");
    }

    protected override void SendEventToService(string eventName, IReadOnlyDictionary<string, object>? properties, bool force) =>
        Orbisk.Logger.LogError("GameAnalytics event sending not supported");

    /// <summary>
    /// The digits of a price with two decimals as one number, at most int.MaxValue: prices in some currencies are higher.
    /// </summary>
    static int Hundredths(string price)
    {
        var amount = 0L;
        foreach (var c in price)
            if (char.IsAsciiDigit(c)) amount = Math.Min(amount * 10 + (c - '0'), int.MaxValue);
        return (int)amount;
    }

    void Hear(AdNews news)
    {
        if (news is not { What: AdHappening.RevenuePaid, Info: { } ad }) return;
        Collector?.Collect(ServiceName, "ad_impression", new Dictionary<string, object>
        {
            ["network_name"] = ad.NetworkName, ["adunit_id"] = ad.AdUnitIdentifier, ["adunit_format"] = news.Format.ToString(),
            ["placement"] = ad.Placement, ["creative_id"] = ad.CreativeIdentifier, ["revenue"] = ad.Revenue,
        });
    }
}
