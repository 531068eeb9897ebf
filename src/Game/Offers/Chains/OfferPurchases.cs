namespace Spindrift.Offers;

/// <summary>
/// What was bought of the offer that is running. It is stored in the frame of the goods, so that a game which dies with the popup
/// open still ends the offer as bought.
/// </summary>
static class OfferPurchases
{
    const string Ending = "_bought";

    internal static RecordJoin Join => RecordJoin.Later(RecordJoin.Any + Ending);

    /// <summary>0 for one that was not bought in this showing.</summary>
    static int TimeOf(OfferModel offer, OfferProduct product) =>
        Resolver.Need<PersistentPrefsManager>().GetInt(Key(offer, product), 0) is var time && time >= offer.Data.StartTime ? time : 0;

    internal static BoughtOfferInfo Of(OfferModel offer) => new(offer,
    [
        .. from product in offer.CurrentOfferProducts?.products ?? []
           let time = TimeOf(offer, product)
           where time > 0
           select new BoughtOfferProductInfo(product, time),
    ]);

    /// <summary>Never before the offer's start, whatever the clock says: it could not end otherwise.</summary>
    internal static void Note(OfferModel offer, OfferProduct product) =>
        Resolver.Need<PersistentPrefsManager>().SetInt(Key(offer, product), Math.Max(TimeUtils.GetUnixTimeStamp(), offer.Data.StartTime));

    static string Key(OfferModel offer, OfferProduct product) => $"{offer.Name}_{product.productName}{Ending}";
}
