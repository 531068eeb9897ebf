namespace Spindrift.Offers;

/// <summary>
/// Records what was bought of a running offer. It is stored in the same frame as the goods, so that the offer ends as bought even if the
/// game is killed while the popup is open.
/// </summary>
static class OfferPurchases
{
    const string Ending = "_bought";

    internal static RecordJoin Join => RecordJoin.Later(RecordJoin.Any + Ending);

    /// <summary>When the product was bought, in Unix seconds; 0 if it was not bought since the offer started.</summary>
    static int TimeOf(OfferModel offer, OfferProduct product) =>
        Resolver.Need<PersistentPrefsManager>().GetInt(Key(offer, product), 0) is var time && time >= offer.Data.StartTime ? time : 0;

    internal static BoughtOfferInfo Of(OfferModel offer) => new(offer,
    [
        .. from product in offer.CurrentOfferProducts?.products ?? []
           let time = TimeOf(offer, product)
           where time > 0
           select new BoughtOfferProductInfo(product, time),
    ]);

    /// <summary>
    /// Notes a purchase. Its time is never before the offer's start, even if the clock was set back, or the offer could not end.
    /// </summary>
    internal static void Note(OfferModel offer, OfferProduct product) =>
        Resolver.Need<PersistentPrefsManager>().SetInt(Key(offer, product), Math.Max(TimeUtils.GetUnixTimeStamp(), offer.Data.StartTime));

    internal static void MoveBack(OfferModel offer, int seconds)
    {
        var prefs = Resolver.Need<PersistentPrefsManager>();
        foreach (var product in offer.CurrentOfferProducts?.products ?? [])
            if (prefs.GetInt(Key(offer, product), 0) is > 0 and var time) prefs.SetInt(Key(offer, product), Math.Max(1, time - seconds));
    }

    static string Key(OfferModel offer, OfferProduct product) => $"{offer.Name}_{product.productName}{Ending}";
}
