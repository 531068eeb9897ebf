namespace Spindrift.Modes;

/// <summary>What the block of every daily mode says: its place rewards and its tables.</summary>
public abstract class DailyConfig
{
    protected DailyConfig(GameParametersCollection block, Func<InfinitePlaceReward[]> defaultRewards)
    {
        Enabled = block.GetBool("enabled", false);
        PlaceRewards = ParseList(block["placeRewards"], static reward => new InfinitePlaceReward(reward), defaultRewards);
        DungeonTicketKeys = block.GetInt("dungeonTicketKeys", 15);
        Leaderboard = new InfiniteLeaderboardConfig(block["leaderboard"]);
    }

    public bool Enabled { get; }

    /// <summary>For the places of a finished day. Where ranges overlap the first counts.</summary>
    public IReadOnlyList<InfinitePlaceReward> PlaceRewards { get; protected init; }

    /// <summary>Paid for a ticket of the dungeon, and for one of Time Attack, while that mode is closed.</summary>
    public int DungeonTicketKeys { get; protected init; }
    public int DuelTicketKeys { get; protected init; }

    public InfiniteLeaderboardConfig Leaderboard { get; }

    /// <summary>-1 for a place that earns nothing, and for none.</summary>
    public int RewardIndex(int place)
    {
        for (var i = 0; place > 0 && i < PlaceRewards.Count; i++)
            if (PlaceRewards[i].Contains(place)) return i;
        return -1;
    }

    public InfinitePlaceReward? GetPlaceReward(int place) => RewardIndex(place) is >= 0 and var index ? PlaceRewards[index] : null;

    public static IReadOnlyList<float> ParseFloats(GameParametersCollection? collection, float[] defaults) =>
        ParseList(collection, static item => item.AsFloat(0), () => defaults);

    public static IReadOnlyList<T> ParseList<T>(GameParametersCollection? collection, Func<GameParametersCollection, T> factory,
        Func<IReadOnlyList<T>> defaults)
    {
        if (collection is not { Count: > 0 }) return defaults();
        var items = new T[collection.Count];
        for (var i = 0; i < items.Length; i++) items[i] = factory(collection[i]);
        return items;
    }

    /// <summary>A block that is missing or cannot be read gives the defaults, by which the mode is off.</summary>
    public static T Read<T>(GameParametersCollection? parameters, string blockKey, Func<GameParametersCollection, T> read)
    {
        try
        {
            return read(parameters?[blockKey] ?? GameParametersCollection.empty);
        }
        catch (Exception e)
        {
            Log.Exception(e);
            return read(GameParametersCollection.empty);
        }
    }
}
