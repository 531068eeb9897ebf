namespace Spindrift.Offers;

/// <summary>The special offers by name. They are replaced when their document changes: ask at each use.</summary>
public sealed class SpecialOfferManager
{
    readonly OrderedDictionary<string, SpecialOfferModel> _specialOffers = [];

    public SpecialOfferManager()
    {
        var loader = new SpecialOfferLoader();
        loader.SpecialOffersLoaded += OnOffersLoaded;
        loader.Load();
    }

    public SpecialOfferModel? GetSpecialOffer(string specialOfferName) => _specialOffers.GetValueOrDefault(specialOfferName);

    /// <summary>In the order of the document.</summary>
    public IEnumerable<SpecialOfferModel> GetAllSpecialOffers() => _specialOffers.Values;

    /// <summary>Of two with one name, the first counts.</summary>
    void OnOffersLoaded(SpecialOfferLoader loader, List<SpecialOfferModel> offers)
    {
        _specialOffers.Clear();
        foreach (var offer in offers) _specialOffers.TryAdd(offer.name, offer);
    }
}
