namespace Spindrift.Offers;

/// <summary>Products for players with a certain purchase history. Bills are in US dollars, the last purchase in days ago.</summary>
public sealed class Segment
{
    public ProductPair[] productNames = [];
    public int minPurchasesCount, minPurchCount, maxPurchCount, minLastPurchase, maxLastPurchase, minLvl, maxLvl;
    public float minMaxBill, maxMaxBill, minAvgBill, maxAvgBill;

    /// <summary>Checks a range. Two zeros allow every value; a minimum of 0 or a maximum of -1 leaves that side open.</summary>
    public static bool CheckVal(float min, float max, float value) =>
        min == 0 ? max == 0 || value <= max : value >= min && (max == -1 || value <= max);

    /// <param name="level">Number of levels won.</param>
    public bool Fits(AbstractUserProfileProvider player, int level) =>
        (player.PurchasesCount < 2 ? player.PurchasesCount == minPurchasesCount : player.PurchasesCount >= minPurchasesCount)
        && CheckVal(minPurchCount, maxPurchCount, player.PurchasesCount)
        && CheckVal(minLastPurchase, maxLastPurchase, player.DaysSinceLastPurchase)
        && CheckVal(minMaxBill, maxMaxBill, player.MaxOrderValue)
        && CheckVal(minAvgBill, maxAvgBill, player.AverageOrderValue)
        && CheckVal(minLvl, maxLvl, level);
}
