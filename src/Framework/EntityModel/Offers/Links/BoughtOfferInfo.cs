namespace Spindrift.Framework;

/// <summary>The products bought from an offer, if any.</summary>
public sealed record BoughtOfferInfo(OfferModel offerModel, BoughtOfferProductInfo[]? boughtProducts = null)
{
    public bool WasBought => boughtProducts is { Length: > 0 };

    public int LatestBoughtTimeStamp => WasBought ? boughtProducts!.Max(static bought => bought.boughtTimeStamp) : 0;
}

/// <param name="boughtTimeStamp">Time of the purchase in Unix seconds.</param>
public sealed record BoughtOfferProductInfo(OfferProduct product, int boughtTimeStamp);
