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
        _raceRewards = new SkyRaceRewards[block.Count];
        for (var i = 0; i < block.Count; i++) _raceRewards[i] = new SkyRaceRewards(block[i], i);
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
        try
        {
            var all = string.Join(',', Enumerable.Range(0, texts.Count).Select(i => texts.GetString(i, "")));
            return new ProductModel(-1, $"sky_race_reward_{place}") { modifications = SimpleModificationsStringParser.ParseString(all) };
        }
        catch (Exception e) when (e is FormatException or NotSupportedException or OverflowException)
        {
            Log.Error($"The sky race has no reward for place {place + 1}: {e.Message}");
            return null;
        }
    }
}
