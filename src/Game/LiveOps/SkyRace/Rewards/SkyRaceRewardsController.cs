using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>What each place wins.</summary>
public sealed class SkyRaceRewardsController
{
    const string skyRaceRewardsKey = "skyRaceRewards";

    /// <summary>Products of the economy. They count in place of the parameters where all of them exist.</summary>
    public string[] rewardsNames = [];

    SkyRaceRewards[] _raceRewards = [];

    public static ProductModel? GetProductModel(string name) => Products.Named(name);

    public void Init()
    {
        _raceRewards = Array.ConvertAll(rewardsNames, static name => new SkyRaceRewards(GetProductModel(name)));
        if (_raceRewards.Length > 0 && Array.TrueForAll(_raceRewards, static named => named.Reward != null)) return;

        var block = Resolver.Find<GameParameters>()?.Data[skyRaceRewardsKey] ?? GameParametersCollection.empty;
        _raceRewards = [.. block.Items().Select(static (entry, place) => new SkyRaceRewards(entry, place))];
    }

    /// <summary>From 0. Null for a place that wins nothing.</summary>
    public ProductModel? GetRewardByPlaceIndx(int idx) => _raceRewards.ElementAtOrDefault(idx)?.Reward;
}

/// <summary>The reward of one place.</summary>
public sealed class SkyRaceRewards(ProductModel? product)
{
    const string rewardKey = "reward";

    public SkyRaceRewards(GameParametersCollection collection, int idx) : this(Read(collection[rewardKey], idx)) { }

    public ProductModel? Reward { get; set; } = product;

    /// <summary>A text that cannot be read costs this reward, not the race.</summary>
    static ProductModel? Read(GameParametersCollection texts, int place)
    {
        var all = string.Join(',', texts.Items().Select(static text => text.AsString("")));
        return SimpleModificationsStringParser.TryParse(all, $"The sky race has no reward for place {place + 1}") is { } goods
            ? new ProductModel(-1, $"sky_race_reward_{place}") { modifications = goods }
            : null;
    }
}
