namespace Spindrift.Offers;

/// <summary>The products for players with one kind of history. Payments are in US dollars, the last purchase in days ago.</summary>
public sealed class Segment
{
    public ProductPair[] productNames = [];
    public int minPurchasesCount, minPurchCount, maxPurchCount, minLastPurchase, maxLastPurchase, minLvl, maxLvl;
    public float minMaxBill, maxMaxBill, minAvgBill, maxAvgBill;

    /// <summary>Two zeros allow everything; a lower 0 or an upper -1 leaves that side open.</summary>
    public static bool CheckVal(float min, float max, float value) =>
        min == 0 ? max == 0 || value <= max : value >= min && (max == -1 || value <= max);

    /// <param name="level">The number of levels won.</param>
    public bool Fits(AbstractUserProfileProvider player, int level) =>
        (player.PurchasesCount < 2 ? player.PurchasesCount == minPurchasesCount : player.PurchasesCount >= minPurchasesCount)
        && CheckVal(minPurchCount, maxPurchCount, player.PurchasesCount)
        && CheckVal(minLastPurchase, maxLastPurchase, player.DaysSinceLastPurchase)
        && CheckVal(minMaxBill, maxMaxBill, player.MaxOrderValue)
        && CheckVal(minAvgBill, maxAvgBill, player.AverageOrderValue)
        && CheckVal(minLvl, maxLvl, level);
}
