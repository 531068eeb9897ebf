using Spindrift.Leaderboards;

namespace Spindrift.Modes;

/// <summary>The standings of a day or a week.</summary>
public sealed class InfiniteLeaderboardTable
{
    public InfiniteLeaderboardPeriod Period;
    public string PeriodKey = "";

    /// <summary>Best first.</summary>
    public List<InfiniteLeaderboardEntry> Entries = [];

    /// <summary>Among the entries only with a score.</summary>
    public InfiniteLeaderboardEntry? Player;

    public bool IsOnline;
    public DateTime UpdatedUtc;

    /// <summary>The rows are old: the last request for new ones brought none.</summary>
    public bool RefreshFailed;

    /// <summary>0 without a place.</summary>
    public int PlayerRank => Player?.Rank ?? 0;

    /// <summary>-1 when nobody stands there.</summary>
    public long ScoreAtPlace(int place) => Entries.Find(entry => entry.Rank == place)?.Score ?? -1;
}

public sealed class InfiniteLeaderboardEntry
{
    public string Id = "";

    /// <summary>Of an online row it is foreign text, in which tags must not count.</summary>
    public string Name = "";

    /// <summary>Of a bot's portrait.</summary>
    public string AvatarName = "";
    public long Score;

    /// <summary>From 1; 0 for none.</summary>
    public int Rank;
    public bool IsPlayer, IsBot;

    /// <summary>The online row behind it. Its picture comes late, and after a restart only by <c>LoadAvatar</c>.</summary>
    public RealPlayerEntry? Fetched;

    internal LeaderboardConfig? Portraits;

    /// <summary>Of a bot. It is fetched when it is asked for: most rows are never seen.</summary>
    public Sprite? Avatar => Portraits?.GetAvatarSprite(AvatarName);

    public Texture? AvatarTexture => Fetched?.avatarTexture;
}

/// <summary>The next better place that earns more, and the least score that reaches it, in whatever the mode counts.</summary>
public sealed record InfiniteRewardTarget(int Place, long RingsNeeded);
