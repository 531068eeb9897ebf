namespace Spindrift.Framework;

/// <summary>Stores what the server reports about the player: purchases, which ads to show, the region.</summary>
public sealed class UserProfileServerStatController : BaseUserProfileInfoController
{
    public override void Initialize(UserProfileProvider profileProvider)
    {
        base.Initialize(profileProvider);
        BaseServerApiManager.Find<IAuthorizationServerApi>()?.LoginSuccessCompletedEvent += (_, answer) =>
        {
            if (answer.Count > 0) UpdateStats(answer);      // an empty answer means a skipped login, not "no purchases"
        };
    }

    /// <summary>Updates the statistics without saving. Missing values are kept, except the last purchase.</summary>
    public void UpdateStats(JSONNode data) => UpdateStats(UserProfile ?? throw new InvalidOperationException("Not initialised"), data);

    internal void UpdateStats(AbstractUserProfileProvider profile, JSONNode data)
    {
        if (data.Member("purchaseCnt") is { } count) profile.AmountProductsBuy = count.AsInt;
        if (data.Member("purchaseSum") is { } sum) profile.AmountMoneySpentUsd = sum.AsFloat;
        if (data.Member("maxPriceUsd") is { } most) profile.MaxOrderValue = most.AsFloat;
        profile.LastPurchase = data.Member("lastPurchase")?.AsInt ?? UserProfileModel.LAST_PURCHASE_UNKNOWN;
        profile.LastServerPurchaseDateTime = data.DateAt("lastPurchaseDateTime") ?? default;
        if (data.Member("showAds") is { } ads) profile.ShowAds = ads.AsBool;
        if (data.Member("showInterstitialAds") is { } interstitials) profile.ShowInterstitialAds = interstitials.AsBool;
        if (data.Member("showBannerAds") is { } banner) profile.ShowBannerAds = banner.AsBool;
        if (data.Member("avgPurchaseWeight") is { } weight) profile.AvgPurchaseWeight = weight.AsFloat;
        if (data.Member("purchases") is JSONArray) profile.ReplacePurchases(data.ListAt("purchases", PurchaseModel.FromJson));
        if (data.Member("geo") is { } geo) profile.Geo = geo.Value;
        OnDataUpdated();
    }
}
