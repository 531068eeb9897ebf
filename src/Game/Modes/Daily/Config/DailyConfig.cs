namespace Spindrift.Modes;

/// <summary>Settings common to all daily modes: place rewards and tables.</summary>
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

    /// <summary>Rewards by place of a finished day. Where ranges overlap, the first counts.</summary>
    public IReadOnlyList<InfinitePlaceReward> PlaceRewards { get; protected init; }

    /// <summary>Keys paid in place of a dungeon or Time Attack ticket while that mode is closed.</summary>
    public int DungeonTicketKeys { get; protected init; }
    public int DuelTicketKeys { get; protected init; }

    public InfiniteLeaderboardConfig Leaderboard { get; }

    /// <summary>Index of the reward for a place; -1 if there is none.</summary>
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

    /// <summary>Reads a mode's settings. A missing or unreadable block gives the defaults, with the mode off.</summary>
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
