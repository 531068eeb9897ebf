/*
 * Forwards each property to the loaded record through Model, whose getter throws
 * InvalidOperationException while there is none. Nearly all setters go through
 * SetAfterLoadingCompleted, which assigns at once or queues the assignment until UserProfileModel
 * is set, then runs the queue in call order. A value set early therefore cannot be read back
 * before loading, and it overwrites the loaded one. The lists are handed out for changing in
 * place, so reading them also needs a loaded record.
 */
namespace Spindrift.Framework;

// The values of the profile's record. They can be read once it has loaded, and set at any time, which does not save them.
public abstract partial class AbstractUserProfileProvider
{
    public float AmountMoneySpentUsd
    {
        get => Model.AmountMoneySpentUsd;
        set => SetAfterLoadingCompleted(() => Model.AmountMoneySpentUsd = value);
    }

    public float MaxOrderValue { get => Model.maxPriceUsd; set => SetAfterLoadingCompleted(() => Model.maxPriceUsd = value); }

    /// <summary>
    /// PurchasesCount takes the larger of this and the local purchases: 3 here and 5 local give 5.
    /// </summary>
    public int AmountProductsBuy { get => Model.AmountProductsBuy; set => SetAfterLoadingCompleted(() => Model.AmountProductsBuy = value); }

    public float AvgPurchaseWeight
    {
        get => Model.AvgPurchaseWeight;
        set => SetAfterLoadingCompleted(() => Model.AvgPurchaseWeight = value);
    }

    /// <summary>
    /// Days, not a date. DaysSinceLastPurchase returns it unless a local purchase is later than
    /// LastServerPurchaseDateTime.
    /// </summary>
    public int LastPurchase { get => Model.LastPurchase; set => SetAfterLoadingCompleted(() => Model.LastPurchase = value); }

    public DateTime LastServerPurchaseDateTime
    {
        get => Model.LastServerPurchaseDateTime;
        set => SetAfterLoadingCompleted(() => Model.LastServerPurchaseDateTime = value);
    }

    public bool IsOrganic { get => Model.IsOrganic; set => SetAfterLoadingCompleted(() => Model.IsOrganic = value); }

    /// <summary>
    /// The default date means not yet known; StartNewSession then fills in the current time.
    /// </summary>
    public DateTime AppInstallDate { get => Model.AppInstallDate; set => SetAfterLoadingCompleted(() => Model.AppInstallDate = value); }

    public bool ShowAds { get => Model.ShowAds; set => SetAfterLoadingCompleted(() => Model.ShowAds = value); }

    public bool ShowInterstitialAds
    {
        get => Model.ShowInterstitialAds;
        set => SetAfterLoadingCompleted(() => Model.ShowInterstitialAds = value);
    }

    public bool ShowBannerAds { get => Model.ShowBannerAds; set => SetAfterLoadingCompleted(() => Model.ShowBannerAds = value); }

    public string Geo { get => Model.Geo; set => SetAfterLoadingCompleted(() => Model.Geo = value); }

    public int LastEnter { get => Model.LastEnter; set => SetAfterLoadingCompleted(() => Model.LastEnter = value); }

    public bool QuestFocusGroupChangeAllowed
    {
        get => Model.questFocusGroupChangeAllowed;
        set => SetAfterLoadingCompleted(() => Model.questFocusGroupChangeAllowed = value);
    }

    public string higherUserAppVersion
    {
        get => Model.higherUserAppVersion;
        set => SetAfterLoadingCompleted(() => Model.higherUserAppVersion = value);
    }

    public List<UserLevelModel> WinLevelModelsInCurrentSession
    {
        get => Model.WinLevelModelsInCurrentSession;
        // Assigned directly, so unlike the other setters it throws before loading. AddSession
        // calls it inside ChangeModel, when the record exists.
        set => Model.WinLevelModelsInCurrentSession = value;
    }

    public Dictionary<string, string> SocialNetworkIds => Model.SocialNetworkIds;

    public List<UserLevelModel> LevelModels => Model.LevelModels;

    /// <summary>
    /// Oldest first: CurrentSession takes the last entry, and AddSession trims from the front.
    /// </summary>
    public List<UserSessionModel> SessionModels => Model.SessionModels;

    public List<AdvertismentModel> AdvertisementModels => Model.AdvertismentModels;

    public List<AdvertismentModel> AdvertisementVisitModel => Model.AdvertismentVisitModels;

    public List<PurchaseModel> PurchaseModels => Model.PurchaseModels;

    public List<PurchaseModel> LocalPurchaseModels => Model.LocalPurchaseModels;
}
