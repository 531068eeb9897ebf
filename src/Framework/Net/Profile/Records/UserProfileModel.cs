/*
 * Gathers the player's purchases, ad flags, play history, install data and focus group in one
 * mutable record. FromJson and ToJson convert it to and from the stored form, and leave the lists'
 * elements to the record types' own methods. For saving, Copy first takes a snapshot, which ToJson
 * can then turn into JSON while the game goes on changing this record. A new stored field
 * therefore needs a place in FromJson and ToJson, and one in Copy too if it is a collection or a
 * mutable object.
 */
namespace Spindrift.Framework;

/// <summary>What the game knows about the player, apart from their possessions. Dates are local; the minimum value means "never".</summary>
public sealed class UserProfileModel
{
    /// <summary>
    /// Marks that no purchase is known. It is below IS_PURCHASER_TIMEOUT, so IsPurchaser has to
    /// exclude it explicitly.
    /// </summary>
    public const int LAST_PURCHASE_UNKNOWN = -1;

    /// <summary>Days after a purchase during which the player counts as a purchaser.</summary>
    public const int IS_PURCHASER_TIMEOUT = 7;

    public int Id;

    // Purchases, as the server reports them.
    public float AmountMoneySpend, AmountMoneySpentUsd, AvgPurchaseWeight, maxPriceUsd;
    public int AmountProductsBuy;
    /// <summary>
    /// Stored under the key "LastPurchaseDateTime", without "Server".
    /// </summary>
    public DateTime LastServerPurchaseDateTime;
    public List<PurchaseModel> PurchaseModels = [];

    /// <summary>Days since the last purchase.</summary>
    public int LastPurchase = LAST_PURCHASE_UNKNOWN;

    // Also reported by the server.
    public bool ShowAds = true, ShowInterstitialAds = true, ShowBannerAds = true;
    public string Geo = "";

    // Events on this device, oldest first.
    public List<UserLevelModel> LevelModels = [];
    /// <summary>
    /// The last session is taken to be the one still changing, so Copy clones only that one.
    /// Changing an earlier one in place would also change a snapshot being written.
    /// </summary>
    public List<UserSessionModel> SessionModels = [];
    public List<PurchaseModel> LocalPurchaseModels = [];
    /// <summary>
    /// FromJson reads these three more leniently than the other lists: a value that is not an array
    /// gives an empty list instead of an exception.
    /// </summary>
    public List<AdvertismentModel> AdvertismentModels = [], AdvertismentVisitModels = [], VipRewardModels = [];
    /// <summary>
    /// Stored as a number of its own and not derived from LevelModels, so removing old runs does
    /// not lower it.
    /// </summary>
    public int maximalWonLevel;

    /// <summary>Levels won in the current session. Not stored.</summary>
    public List<UserLevelModel> WinLevelModelsInCurrentSession = [];

    // Values from the time when the profile was created.
    public bool IsOrganic = true;
    /// <summary>
    /// Also the fallback when the stored date is missing or, as DateAt gives null, cannot be found;
    /// the profile then counts as installed at the moment of reading.
    /// </summary>
    public DateTime AppInstallDate = DateTimeProvider.Now;
    public int LastEnter = TimeUtils.GetUnixTimeStamp();
    /// <summary>
    /// Only a new profile starts with the running version. One read from JSON without this key gets
    /// an empty string, so the two cases can be told apart.
    /// </summary>
    public string higherUserAppVersion = ApplicationHelper.Version;

    public Dictionary<string, string> SocialNetworkIds = [];

    /// <summary>The focus group; empty for the build's default one.</summary>
    public string focusGroupId = "";

    /// <summary>
    /// Null if the JSON has no group. UserProfileProvider then puts in the build's default group
    /// before it publishes the profile.
    /// </summary>
    public FocusGroupInfo? currentFocusGroupInfo;

    public bool questFocusGroupChangeAllowed = true;

    /// <summary>
    /// With a timeout of 7, 0 to 6 days give true and 7 gives false; -1 gives false because the
    /// purchase is unknown.
    /// </summary>
    public bool IsPurchaser => LastPurchase is not LAST_PURCHASE_UNKNOWN and < IS_PURCHASER_TIMEOUT;

    /// <summary>
    /// Reads the profile. Throws if the ids are not an object, or if levels, sessions or purchases are not arrays. Invalid single records
    /// are left out.
    /// </summary>
    public static UserProfileModel FromJson(JSONNode json)
    {
        // These assignments run after the field initialisers and replace their values even if a
        // key is missing, so each fallback has to be given again here.
        // WinLevelModelsInCurrentSession is not assigned and starts empty.
        return new()
        {
            Id = json.GetInt("Id", 0),
            AmountMoneySpend = json.GetFloat("AmountMoneySpend", 0),
            AmountMoneySpentUsd = json.GetFloat("AmountMoneySpentUsd", 0),
            AmountProductsBuy = json.GetInt("AmountProductsBuy", 0),
            AvgPurchaseWeight = json.GetFloat("AvgPurchaseWeight", 0),
            LastPurchase = json.GetInt("LastPurchase", LAST_PURCHASE_UNKNOWN),
            LastServerPurchaseDateTime = json.DateAt("LastPurchaseDateTime") ?? default,
            IsOrganic = Flag("IsOrganic"),
            AppInstallDate = json.DateAt("AppInstallDate") ?? DateTimeProvider.Now,
            SocialNetworkIds =
                ((JSONClass?)json.Member("SocialNetworkIds") ?? []).ToDictionary(static id => id.Key, static id => id.Value.Value),
            LevelModels = json.ListAt("LevelModels", UserLevelModel.FromJson),
            SessionModels = json.ListAt("SessionModels", UserSessionModel.FromJson),
            PurchaseModels = json.ListAt("PurchaseModels", PurchaseModel.FromJson),
            LocalPurchaseModels = json.ListAt("LocalPurchaseModels", PurchaseModel.FromJson),
            AdvertismentModels = Ads("AdvertismentModels"),
            AdvertismentVisitModels = Ads("AdvertismentVisitModels"),
            VipRewardModels = Ads("VipRewardModels"),
            ShowAds = Flag("ShowAds"),
            ShowInterstitialAds = Flag("ShowInterstitialAds"),
            ShowBannerAds = Flag("ShowBannerAds"),
            LastEnter = json.GetInt("LastEnter", TimeUtils.GetUnixTimeStamp()),
            maximalWonLevel = json.GetInt("maximalWonLevel", 0),
            focusGroupId = json.TextAt("focusGroupId") ?? "",
            questFocusGroupChangeAllowed = Flag("questFocusGroupChangeAllowed"),
            currentFocusGroupInfo = json.Member("currentFocusGroupInfo") is { } group ? FocusGroupInfo.FromJsonLowCase(group, 0, "") : null,
            higherUserAppVersion = json.TextAt("higherUserAppVersion") ?? "",
            maxPriceUsd = json.GetFloat("maxPriceUsd", 0),
            Geo = json.TextAt("geo") ?? "",
        };

        // A missing flag counts as true, which matches the initial values of the flags read this
        // way.
        bool Flag(string key) => json.Member(key)?.AsBool ?? true;

        // The check comes first because ListAt casts the member to an array and would throw on
        // another type.
        List<AdvertismentModel> Ads(string key) => json.Member(key) is JSONArray ? json.ListAt(key, AdvertismentModel.FromJson) : [];
    }

    /// <summary>
    /// Copies the record to be written on another thread. Only the last run, session and ad are copied, since the other records no longer
    /// change.
    /// </summary>
    internal UserProfileModel Copy()
    {
        // The clone shares its lists with this record, so they are replaced below; otherwise
        // adding a run during writing would disturb the enumeration.
        // WinLevelModelsInCurrentSession stays shared, but ToJson does not read it.
        var copy = (UserProfileModel)MemberwiseClone();
        (copy.LevelModels, copy.SessionModels) = ([.. LevelModels], [.. SessionModels]);
        // Runs [a, b] become [a, copy of b]; an empty list does not match the pattern, so nothing
        // is indexed. The list must already be a new one here, or the game's own run would be
        // swapped for the copy.
        if (LevelModels is [.., var run]) copy.LevelModels[^1] = run.Copy();
        if (SessionModels is [.., var session]) copy.SessionModels[^1] = session.Copy();
        (copy.PurchaseModels, copy.LocalPurchaseModels) = ([.. PurchaseModels], [.. LocalPurchaseModels]);
        (copy.AdvertismentModels, copy.AdvertismentVisitModels) = ([.. AdvertismentModels], [.. AdvertismentVisitModels]);
        // Only the last element of AdvertismentModels is cloned; the lists of visits and rewards
        // keep sharing their elements.
        if (AdvertismentModels is [.., var ad]) copy.AdvertismentModels[^1] = ad.Copy();
        (copy.VipRewardModels, copy.SocialNetworkIds) = ([.. VipRewardModels], new(SocialNetworkIds));
        return copy;
    }

    /// <summary>
    /// Writes the keys that FromJson reads. Some differ from the field names, such as "geo" and
    /// "LastPurchaseDateTime", so renaming a field must not change its key.
    /// </summary>
    public JSONClass ToJson()
    {
        var ids = new JSONClass();
        foreach (var (network, id) in SocialNetworkIds) ids[network] = id;
        var json = new JSONClass
        {
            ["Id"] = new JSONData(Id),
            ["AmountMoneySpend"] = new JSONData(AmountMoneySpend),
            ["AmountMoneySpentUsd"] = new JSONData(AmountMoneySpentUsd),
            ["AmountProductsBuy"] = new JSONData(AmountProductsBuy),
            ["AvgPurchaseWeight"] = new JSONData(AvgPurchaseWeight),
            ["LastPurchase"] = new JSONData(LastPurchase),
            ["LastPurchaseDateTime"] = ProfileJson.Date(LastServerPurchaseDateTime),
            ["IsOrganic"] = new JSONData(IsOrganic),
            ["AppInstallDate"] = ProfileJson.Date(AppInstallDate),
            ["SocialNetworkIds"] = ids,
            ["LevelModels"] = ProfileJson.Array(LevelModels, static run => run.ToJson()),
            ["SessionModels"] = ProfileJson.Array(SessionModels, static session => session.ToJson()),
            ["PurchaseModels"] = ProfileJson.Array(PurchaseModels, static purchase => purchase.ToJson()),
            ["LocalPurchaseModels"] = ProfileJson.Array(LocalPurchaseModels, static purchase => purchase.ToJson()),
            ["AdvertismentModels"] = ProfileJson.Array(AdvertismentModels, static ad => ad.ToJson()),
            ["AdvertismentVisitModels"] = ProfileJson.Array(AdvertismentVisitModels, static ad => ad.ToJson()),
            ["VipRewardModels"] = ProfileJson.Array(VipRewardModels, static ad => ad.ToJson()),
            ["ShowAds"] = new JSONData(ShowAds),
            ["ShowInterstitialAds"] = new JSONData(ShowInterstitialAds),
            ["ShowBannerAds"] = new JSONData(ShowBannerAds),
            ["LastEnter"] = new JSONData(LastEnter),
            ["maximalWonLevel"] = new JSONData(maximalWonLevel),
            ["focusGroupId"] = focusGroupId,
            ["questFocusGroupChangeAllowed"] = new JSONData(questFocusGroupChangeAllowed),
        };
        // Left out when null, so that the next load finds no group and falls back to the build's
        // default.
        if (currentFocusGroupInfo != null) json["currentFocusGroupInfo"] = currentFocusGroupInfo.ToJson();
        json["higherUserAppVersion"] = higherUserAppVersion;
        json["maxPriceUsd"] = new JSONData(maxPriceUsd);
        json["geo"] = Geo;
        return json;
    }
}
