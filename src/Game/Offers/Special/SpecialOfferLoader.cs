/*
 * Turns the offers document into fresh SpecialOfferModel objects and hands them to subscribers as
 * one list. Load follows the document, and each change runs ParseAnswer, which calls Parse per
 * offer and the smaller parsers for its products, segments and enums. No models are kept or
 * updated here, so a subscriber has to replace its old ones, as SpecialOfferManager does.
 * Subscribe before calling Load, or the first list is missed.
 */
namespace Spindrift.Offers;

/// <summary>Creates the offers of the document "special_offers" whenever it changes. Missing values get defaults.</summary>
public sealed class SpecialOfferLoader
{
    /// <summary>
    /// Serves as the default for both dates: a missing start is long past, but a missing end also
    /// means the offer is over, so IsCurrentDateValid is false.
    /// </summary>
    const string LongAgo = "2000-01-01 00:00:00";

    public event Action<SpecialOfferLoader, List<SpecialOfferModel>>? SpecialOffersLoaded;

    /// <summary>Reads the offers. The keys of the document's members are ignored, since each offer has a name.</summary>
    public static List<SpecialOfferModel> ParseAnswer(ServerJsonParameters offers) =>
        [.. offers.Data.GetKeys().Where(key => key != offers.OverridesKey).Select(key => Parse(offers.Data[key]))];

    public static List<SpecialOfferModel> offerModelsFromJSON(JSONNode offers) => ParseAnswer(new RuntimeServerJsonParameters(offers));

    /// <summary>
    /// Matches exact, case-sensitive text; anything else, including Parse's default "special",
    /// becomes ThreeProducts.
    /// </summary>
    public static OfferType ParseType(string text) => text switch
    {
        "oneProduct" => OfferType.OneProduct,
        "oneshot" => OfferType.OneShot,
        _ => OfferType.ThreeProducts,
    };

    public static OfferPeriodicType ParsePeriodic(string text) => text switch
    {
        "GameStart" => OfferPeriodicType.GameStart,
        "Day" => OfferPeriodicType.Day,
        _ => OfferPeriodicType.Once,
    };

    /// <summary>
    /// Order matters, because a product's position is its bit in the stored bought mask: buying
    /// index 2 sets 4. An entry without a product name stays in the list, so later ones keep their
    /// index.
    /// </summary>
    public static ProductPair[] ParseProductsNames(GameParametersCollection list) =>
        [.. list.Items().Select(static pair => new ProductPair(pair.GetString("product", ""), pair.GetString("fullPriceProduct", "")))];

    /// <summary>
    /// Keys must match the document letter for letter, "Pursch" included, since a misspelt key
    /// silently reads as 0. For the ranges that CheckVal tests, 0 and 0 admit everyone.
    /// </summary>
    public static Segment[] ParseSegmentsNames(GameParametersCollection list) =>
    [
        .. list.Items().Select(static segment => new Segment
        {
            productNames = ParseProductsNames(segment["productNames"]), minPurchasesCount = segment.GetInt("minPurchasesCount", 0),
            minPurchCount = segment.GetInt("minPurschCount", 0), maxPurchCount = segment.GetInt("maxPurschCount", 0),
            minLastPurchase = segment.GetInt("minLastPurschase", 0), maxLastPurchase = segment.GetInt("maxLastPurschase", 0),
            minMaxBill = segment.GetFloat("minMaxBill", 0), maxMaxBill = segment.GetFloat("maxMaxBill", 0),
            minAvgBill = segment.GetFloat("minAvgBill", 0), maxAvgBill = segment.GetFloat("maxAvgBill", 0),
            minLvl = segment.GetInt("minLvl", 0), maxLvl = segment.GetInt("maxLvl", 0),
        }),
    ];

    /// <summary>Reads the document now and after each change. The first event is raised before this returns.</summary>
    public void Load()
    {
        var document = Resolver.Need<ServerJsonParametersManager>()[ServerParameterTypes.SpecialOffers];
        // Call Load once per loader, since every call adds another handler and a change would then
        // raise the event repeatedly.
        document.ChangedEvent += OnGameParametersChanged;
        OnGameParametersChanged();

        void OnGameParametersChanged() => Events.Tell(SpecialOffersLoaded, this, ParseAnswer(document));
    }

    /// <summary>
    /// Names should be unique: the manager keeps only the first offer of each name, and missing
    /// names all become "". If "modifications" is not an array, the list is empty and products give
    /// their own goods.
    /// </summary>
    static SpecialOfferModel Parse(GameParametersCollection offer) => new()
    {
        name = offer.GetString("name", ""),
        popupName = offer.GetString("popupName", ""),
        title = offer.GetString("title", ""),
        description = offer.GetString("description", ""),
        productNames = ParseProductsNames(offer["productNames"]),
        segments = ParseSegmentsNames(offer["segments"]),
        modifications = offer["modifications"].ToJson() as JSONArray ?? [],
        startDateTime = offer.GetDateTime("startDateTime", LongAgo),
        endDateTime = offer.GetDateTime("endDateTime", LongAgo),
        durationSeconds = offer.GetInt("durationSeconds", 0),
        cooldown = offer.GetInt("cooldown", 0),
        requiredLevel = offer.GetInt("requiredLevel", 0),
        untilLevel = offer.GetInt("untilLevel", int.MaxValue),
        type = ParseType(offer.GetString("type", "special")),
        offerPeriodicType = ParsePeriodic(offer.GetString("periodic", "Once")),
        generic = offer.GetBool("generic", false),
        onlyForNotPurchaser = offer.GetBool("onlyForNotPurchaser", false),
        greedyOffer = offer.GetBool("greedy", false),
        discount = offer.GetInt("discount", 0),
        customSettings = offer["customSettings"],
    };
}
