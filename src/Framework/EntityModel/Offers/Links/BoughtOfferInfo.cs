namespace Spindrift.Framework;

/// <summary>What was bought of an offer; maybe nothing.</summary>
public sealed record BoughtOfferInfo(OfferModel offerModel, BoughtOfferProductInfo[]? boughtProducts = null)
{
    public bool WasBought => boughtProducts is { Length: > 0 };

    public int LatestBoughtTimeStamp => WasBought ? boughtProducts!.Max(static bought => bought.boughtTimeStamp) : 0;
}

/// <param name="boughtTimeStamp">In Unix seconds.</param>
public sealed record BoughtOfferProductInfo(OfferProduct product, int boughtTimeStamp);
