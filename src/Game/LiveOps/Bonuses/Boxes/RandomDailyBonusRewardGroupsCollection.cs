/*
 * Turns the parameters of the boxes into groups of weighted rewards and draws one by weight. The
 * constructors read the groups at once, and IsGroupsAvailable tells the model whether they can all
 * be used. The user data then asks for a draw and stores only indices, so the order of groups and
 * rewards matters.
 */
namespace Spindrift.LiveOps;

/// <summary>The groups of rewards, each richer than the one before.</summary>
public sealed class RandomDailyBonusRewardGroupsCollection(GameParametersCollection groups)
{
    public readonly List<RandomDailyBonusRewardGroup> rewardGroups =
        [.. groups.Items().Select(static group => new RandomDailyBonusRewardGroup(group))];

    public bool IsGroupsAvailable => rewardGroups.Count > 0 && rewardGroups.TrueForAll(static group => group.IsRewardsAvailable);

    /// <summary>The rewards of a group; empty if there is no such group.</summary>
    public List<RandomDailyBonusReward> GetRewardsFromGroup(int index) => rewardGroups.ElementAtOrDefault(index)?.rewards ?? [];

    public (List<RandomDailyBonusReward> Rewards, int Drawn) GetRolledRewardsFromGroup(int index)
    {
        var rewards = GetRewardsFromGroup(index);
        var weights = rewards.Select(static reward => Math.Max(0, reward.Weight));
        // Gives the reward's position, which can be stored, or -1 if the list lacks the drawn one;
        // RollNewReward turns -1 into no reward.
        return (rewards, rewards.IndexOf(new RandomizerByProbability<RandomDailyBonusReward>(rewards, weights).Next()!));
    }
}

public sealed class RandomDailyBonusRewardGroup
{
    public readonly List<RandomDailyBonusReward> rewards = [];

    public RandomDailyBonusRewardGroup(GameParametersCollection group)
    {
        var name = group.GetString("name", "noname");
        foreach (var (i, entry) in group["rewards"].Items().Index())
        {
            var (weight, texts) = (entry.GetFloat("weight", RandomDailyBonusModel.Missing), entry["reward"]);
            var productName = $"random_daily_{name}_{i}";
            // An entry without a weight or contents stays in the list with no product, which makes
            // the whole group unavailable. One whose contents yield no product is left out
            // instead.
            if (weight == RandomDailyBonusModel.Missing || texts.Count == 0) rewards.Add(new(weight, null));
            else if (BonusModel.ProductOf(productName, texts.GetString(0, "")) is { } product) rewards.Add(new(weight, product));
        }
    }

    public bool IsRewardsAvailable => rewards.Count > 0 && rewards.TrueForAll(static reward => reward.Product != null);
}

/// <param name="Product">The reward; null if the document lacks its weight or contents.</param>
public sealed record RandomDailyBonusReward(float Weight, ProductModel? Product)
{
    public bool CanDouble => Product?.modifications is [{ model_name_id: { } resource }, ..]
        && Resolver.Need<BaseResourcesController>().CanResourceBeDoubled(resource);
}
