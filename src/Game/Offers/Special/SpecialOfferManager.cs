using Spindrift.Shop;

namespace Spindrift.Offers;

/// <summary>Holds the special offers by name. They are replaced when their document changes, so do not keep references to them.</summary>
public sealed class SpecialOfferManager
{
    /// <summary>Preference that stores the settings of offers added by code. They are not turned into offers again.</summary>
    public const string SpecialOfferPref = "special_";

    readonly OrderedDictionary<string, SpecialOfferModel> _specialOffers = [];

    public SpecialOfferManager()
    {
        var loader = new SpecialOfferLoader();
        loader.SpecialOffersLoaded += OnOffersLoaded;
        loader.Load();
        ProductGrant.LateOrder += OnLateOrder;
        Resolver.Need<AbstractGEManager>().getUserDataManager().NewsApplied += () =>
        {
            foreach (var offer in GetAllSpecialOffers()) offer.userData.FollowOtherDevice();
        };
    }

    public bool CommonOfferManagerDisableRequired =>
        GetAllSpecialOffers().Any(static offer => offer is { greedyOffer: true, IsActive: true, userData.IsAvailable: true });

    /// <summary>The stored settings; null if the text is not a JSON object.</summary>
    public static JSONClass? GetOfferSettingsAsJSONClass() => StrictJson.ReadObject(Preferences.GetText(SpecialOfferPref, "{}"));

    public static JSONArray GetOfferSettings() => [.. GetOfferSettingsAsJSONClass()?.Childs ?? []];

    public static void SaveOfferSettings(SpecialOfferModel offerModel)
    {
        if (offerModel.name != "") SetOfferSettings(offerModel.name, offerModel.ToJSON());
    }

    public static void SetOfferSettings(string key, JSONClass settings) => ChangeSettings(all => all[key] = settings);

    public static void DeleteOfferSettings(string key) => ChangeSettings(all => all.Remove(key));

    public SpecialOfferModel? GetSpecialOffer(string specialOfferName) => _specialOffers.GetValueOrDefault(specialOfferName);

    /// <summary>All offers in the order of the document.</summary>
    public IEnumerable<SpecialOfferModel> GetAllSpecialOffers() => _specialOffers.Values;

    public IEnumerable<SpecialOfferModel> GetGenericSpecialOffers() => GetAllSpecialOffers().Where(static offer => offer.generic);

    public SpecialOfferModel? GetAvailableGenericSpecialOffer() =>
        GetGenericSpecialOffers().FirstOrDefault(static offer => offer.userData.IsAvailable);

    /// <summary>Whether a greedy offer other than this one is active.</summary>
    public bool IsAnyOtheOfferActive(string offerName) =>
        GetAllSpecialOffers().Any(offer => offer is { greedyOffer: true, IsActive: true } && offer.name != offerName);

    /// <summary>Adds an offer, unless there already is one with its name.</summary>
    public void AddSpecialOffer(SpecialOfferModel? specialOffer, bool saveInPrefs)
    {
        if (specialOffer is null || !_specialOffers.TryAdd(specialOffer.name, specialOffer)) return;
        _ = specialOffer.userData;      // continues its cycle from now on
        if (saveInPrefs) SaveOfferSettings(specialOffer);
    }

    static void ChangeSettings(Action<JSONClass> change)
    {
        var all = GetOfferSettingsAsJSONClass() ?? [];
        change(all);
        Preferences.Set(SpecialOfferPref, all.ToString());
    }

    void OnOffersLoaded(SpecialOfferLoader loader, List<SpecialOfferModel> offers)
    {
        foreach (var old in GetAllSpecialOffers()) old.userData.Retire();
        _specialOffers.Clear();
        foreach (var offer in offers) AddSpecialOffer(offer, saveInPrefs: false);
    }

    /// <summary>
    /// Completes a late order as the popup would have: with the offer's rewards, its bonus, and the mark that it was bought.
    /// </summary>
    void OnLateOrder(string productName, List<UDModification> goods)
    {
        foreach (var offer in GetAllSpecialOffers())
        {
            var data = offer.userData;
            var index = (offer.productNames.Count > 0 ? offer.productNames : data.ProductsName).Select(static pair => pair.Product).ToList()
                .IndexOf(productName);
            var wasOnSale = data.LastOpenedTime > TimeUtils.UnixEpochDateTime
                && (data.TimerStartedTimestamp > 0 || offer.type == OfferType.OneShot);
            if (index < 0 || !wasOnSale || offer.Sold(productName) is not { } sold) continue;
            goods.Clear();
            goods.AddRange(sold.Gives());
            if (offer.BonusProductName != "") goods.AddRange(offer.Sold(offer.BonusProductName)?.Gives() ?? []);
            if (offer.productNames.Count == 0) offer.productNames = data.ProductsName;
            data.MarkProductAsBought(index);
            return;
        }
    }
}
