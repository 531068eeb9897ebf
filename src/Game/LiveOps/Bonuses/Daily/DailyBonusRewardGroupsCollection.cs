namespace Spindrift.LiveOps;

/// <summary>The groups of rewards from which a row of days is drawn.</summary>
public sealed class DailyBonusRewardGroupsCollection(GameParametersCollection groups)
{
    public const string LegacyName = "legacy";

    public readonly List<DailyBonusRewardGroup> rewardGroups = [.. groups.Items().Select(static group => new DailyBonusRewardGroup(group))];

    /// <summary>The number of days in a row, given by the first group.</summary>
    public int TotalRewardDays => rewardGroups.FirstOrDefault()?.TotalRewardDays ?? 0;

    public DailyBonusRewardGroup? GetGroup(string name) => rewardGroups.Find(group => group.name == name);

    public DailyBonusRewardGroup? GetLegacyRewardGroup() => GetGroup(LegacyName) ?? rewardGroups.FirstOrDefault();

    /// <summary>Draws a group by weight among those for the player's level.</summary>
    public DailyBonusRewardGroup? GetRandomBonusRewardGroup(int userLevel) =>
        rewardGroups.FindAll(group => group.IsAvailable(userLevel)) is { Count: > 0 } open
            ? new RandomizerByProbability<DailyBonusRewardGroup>(open, open.Select(static group => group.weight)).Next()
            : GetLegacyRewardGroup();
}

public sealed class DailyBonusRewardGroup
{
    public readonly string name;
    public readonly int levelStart, levelEnd;
    public readonly float weight;

    /// <summary>For each day, the possible rewards, of which one is drawn.</summary>
    public readonly List<List<ProductModel>> products = [];

    public DailyBonusRewardGroup(GameParametersCollection group)
    {
        (name, weight) = (group.GetString("name", "noname"), group.GetFloat("weight", 1));
        (levelStart, levelEnd) = (group.GetInt("levelStart", 0), group.GetInt("levelEnd", int.MaxValue));
        foreach (var (day, rewards) in group["rewards"].Items().Index())
        {
            var read = rewards.Items().Select((reward, i) => BonusModel.ProductOf($"{name}_{day}_{i}", reward.AsString("")));
            products.Add([.. read.OfType<ProductModel>()]);
        }
    }

    public int TotalRewardDays => products.Count;

    public bool IsAvailable(int userLevel) => weight > 0 && userLevel >= levelStart && userLevel <= levelEnd;
}
