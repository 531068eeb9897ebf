using Spindrift.Shop;

namespace Spindrift.Leaderboards;

/// <summary>Finds the prize for a place, and keeps prizes in the record until they are claimed.</summary>
public static class LeaderboardRewardSystem
{
    /// <summary>The prize for a place; the first match where ranges overlap.</summary>
    public static WeeklyReward? GetRewardForRank(int rank, LeaderboardConfig config) =>
        config.WeeklyRewards.FirstOrDefault(range => range.rankFrom <= rank && rank <= range.rankTo);

    /// <summary>The nearest place with a better prize; -1 if there is none.</summary>
    public static int GetNextBetterRewardRank(int rank, LeaderboardConfig config) =>
        config.WeeklyRewards.Select(static range => range.rankTo).Where(last => last > 0 && last < rank).DefaultIfEmpty(-1).Max();

    public static PendingReward? CreatePendingReward(string cycleId, int finalRank, WeeklyReward? reward) => reward is null ? null : new()
    {
        cycleId = cycleId, finalRank = finalRank, productName = reward.productName, reviveTokens = reward.reviveTokens,
        refreshTokens = reward.refreshTokens, exclusiveSkinId = reward.exclusiveSkinId, badgeId = reward.badgeId,
    };

    public static void FinalizeCurrentCycle(PlayerLeaderboardSaveData data, int finalRank, float finalRp, LeaderboardConfig config)
    {
        if (finalRp < 1 || data.claimedCycleRewards.Contains(data.cycleId)) return;
        if (data.pendingRewards.Exists(known => known.cycleId == data.cycleId)) return;
        if (CreatePendingReward(data.cycleId, finalRank, GetRewardForRank(finalRank, config)) is { } won) data.pendingRewards.Add(won);
    }

    /// <summary>Removes the oldest claimed prizes. Unclaimed ones stay.</summary>
    public static void CleanupOldRewards(PlayerLeaderboardSaveData data, int keepCount) => data.pendingRewards =
    [
        .. data.pendingRewards.Where(static reward => !reward.isClaimed),
        .. data.pendingRewards.Where(static reward => reward.isClaimed).TakeLast(keepCount),
    ];

    public static PendingReward? GetUnclaimedReward(PlayerLeaderboardSaveData data) =>
        data.pendingRewards.Find(static reward => !reward.isClaimed);

    /// <summary>
    /// Grants the prize within the call; store the record in the same frame. A prize that could not be granted stays, unless the economy
    /// has no such product: it would block all later ones for ever.
    /// </summary>
    public static bool TryClaimReward(PlayerLeaderboardSaveData data, string cycleId, out PendingReward? claimed)
    {
        claimed = null;
        if (data.claimedCycleRewards.Contains(cycleId)) return false;
        if (data.pendingRewards.Find(known => known.cycleId == cycleId && !known.isClaimed) is not { } reward) return false;
        if (Products.Named(reward.productName) is not { } product) Log.Warning($"[Leaderboard] No product \"{reward.productName}\"");
        else if (!Grant(product)) return false;
        reward.isClaimed = true;
        data.claimedCycleRewards.Add(cycleId);
        claimed = reward;
        return true;
    }

    static bool Grant(ProductModel product)
    {
        // The prize's product is named by a document. One with a price is refused: it is no prize, and a store would answer too late.
        return !product.IsPricedInMoney() && product.GamePrice() is null
            && Resolver.Find<ImmortalInAppProductController>()?.Purchase(product) == true;
    }
}
