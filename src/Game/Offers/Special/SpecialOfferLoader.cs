namespace Spindrift.Offers;

/// <summary>Makes offers of the document "special_offers", each time that it changes.</summary>
public sealed class SpecialOfferLoader
{
    public event Action<SpecialOfferLoader, List<SpecialOfferModel>>? SpecialOffersLoaded;

    /// <summary>The keys of the document's members mean nothing: each offer says its name.</summary>
    public static List<SpecialOfferModel> ParseAnswer(ServerJsonParameters offers) =>
        [.. offers.Data.GetKeys().Where(key => key != offers.OverridesKey).Select(key => Parse(offers.Data[key]))];

    /// <summary>Tells for the first time within the call.</summary>
    public void Load()
    {
        var document = Resolver.Need<ServerJsonParametersManager>()[ServerParameterTypes.SpecialOffers];
        document.ChangedEvent += Tell;
        Tell();

        void Tell() => Events.Tell(SpecialOffersLoaded, this, ParseAnswer(document));
    }

    static SpecialOfferModel Parse(GameParametersCollection offer) => new()
    {
        name = offer.GetString("name", ""),
        popupName = offer.GetString("popupName", ""),
        requiredLevel = offer.GetInt("requiredLevel", 0),
        customSettings = offer["customSettings"],
        productNames = ParseProductsNames(offer["productNames"]),
    };

    static (string, string)[] ParseProductsNames(GameParametersCollection list) =>
        [.. Enumerable.Range(0, list.Count).Select(i => (list[i].GetString("product", ""), list[i].GetString("fullPriceProduct", "")))];
}
