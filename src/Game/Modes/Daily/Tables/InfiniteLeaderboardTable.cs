using Spindrift.Leaderboards;

namespace Spindrift.Modes;

/// <summary>The standings of a day or week.</summary>
public sealed class InfiniteLeaderboardTable
{
    public InfiniteLeaderboardPeriod Period;
    public string PeriodKey = "";

    /// <summary>The entries, best first.</summary>
    public List<InfiniteLeaderboardEntry> Entries = [];

    /// <summary>The player's entry. It is in the list only if it has a score.</summary>
    public InfiniteLeaderboardEntry? Player;

    public bool IsOnline;
    public DateTime UpdatedUtc;

    /// <summary>Whether the last request for new rows failed, so that these are old.</summary>
    public bool RefreshFailed;

    /// <summary>The player's place; 0 if there is none.</summary>
    public int PlayerRank => Player?.Rank ?? 0;

    /// <summary>The score at a place; -1 if nobody holds it.</summary>
    public long ScoreAtPlace(int place) => Entries.Find(entry => entry.Rank == place)?.Score ?? -1;
}

public sealed class InfiniteLeaderboardEntry
{
    public string Id = "";

    /// <summary>The player's name. For online rows it comes from outside, so tags must not be interpreted.</summary>
    public string Name = "";

    /// <summary>Name of a bot's portrait.</summary>
    public string AvatarName = "";
    public long Score;

    /// <summary>The place from 1; 0 if there is none.</summary>
    public int Rank;
    public bool IsPlayer, IsBot;

    /// <summary>The online row of this entry. Its picture loads later, and after a restart only by <c>LoadAvatar</c>.</summary>
    public RealPlayerEntry? Fetched;

    internal LeaderboardConfig? Portraits;

    /// <summary>A bot's portrait, loaded on demand since most rows are never visible.</summary>
    public Sprite? Avatar => Portraits?.GetAvatarSprite(AvatarName);

    public Texture? AvatarTexture => Fetched?.avatarTexture;
}

/// <summary>The nearest place with a better reward, and how much more score it needs, in the mode's unit.</summary>
public sealed record InfiniteRewardTarget(int Place, long RingsNeeded);
