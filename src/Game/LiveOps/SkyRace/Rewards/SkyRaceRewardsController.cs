using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>The reward for each place.</summary>
public sealed class SkyRaceRewardsController
{
    const string skyRaceRewardsKey = "skyRaceRewards";

    /// <summary>Names of products in the economy. They replace the parameters if all of them exist.</summary>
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

    /// <summary>The reward for a place from 0; null if it wins nothing.</summary>
    public ProductModel? GetRewardByPlaceIndx(int idx) => _raceRewards.ElementAtOrDefault(idx)?.Reward;
}

/// <summary>The reward for one place.</summary>
public sealed class SkyRaceRewards(ProductModel? product)
{
    const string rewardKey = "reward";

    public SkyRaceRewards(GameParametersCollection collection, int idx) : this(Read(collection[rewardKey], idx)) { }

    public ProductModel? Reward { get; set; } = product;

    /// <summary>Reads a reward. An unreadable text gives none, and the race still runs.</summary>
    static ProductModel? Read(GameParametersCollection texts, int place)
    {
        var all = string.Join(',', texts.Items().Select(static text => text.AsString("")));
        return SimpleModificationsStringParser.TryParse(all, $"The sky race has no reward for place {place + 1}") is { } goods
            ? new ProductModel(-1, $"sky_race_reward_{place}") { modifications = goods }
            : null;
    }
}
