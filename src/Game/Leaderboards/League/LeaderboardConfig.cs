namespace Spindrift.Leaderboards;

/// <summary>All settings of the league, from the document "leaderboard", and the bots' pictures by name.</summary>
public sealed class LeaderboardConfig
{
    public const string UseOnlineLeaderboardKey = "useOnlineLeaderboard", LeaderboardIdKey = "leaderboardId";

    readonly LeaderboardBotPool? _pool;

    public LeaderboardConfig(GameParametersCollection p, LeaderboardBotPool? pool)
    {
        Enabled = p.GetBool("enabled", true);
        UseOnlineLeaderboard = p.GetBool(UseOnlineLeaderboardKey, false);
        LeaderboardId = p.GetString(LeaderboardIdKey, "");
        LeaderboardWindowSize = p.GetInt("leaderboardWindowSize", 30);
        LeadersCount = p.GetInt("leadersCount", 8);
        NeighborsCount = p.GetInt("neighborsCount", 12);
        FollowersCount = p.GetInt("followersCount", 10);
        KRing = p.GetFloat("kRing", 10);
        KStage = p.GetFloat("kStage", 100);
        KCoin = p.GetFloat("kCoin", 0.1f);
        DailyRpSoftCap = p.GetFloat("dailyRpSoftCap", 6000);
        AfterCapMultiplier = p.GetFloat("afterCapMultiplier", 0.5f);
        SeedRunsEquiv = p.GetFloat("seedRunsEquiv", 2.5f);
        RollingAvgRunsCount = Math.Max(1, p.GetInt("rollingAvgRunsCount", 3));
        FallbackSeedRp = p.GetFloat("fallbackSeedRp", 500);
        LeaderRpMinPercent = p.GetFloat("leaderRpMinPercent", 0.05f);
        LeaderRpMaxPercent = p.GetFloat("leaderRpMaxPercent", 0.25f);
        NeighborRpMinPercent = p.GetFloat("neighborRpMinPercent", -0.08f);
        NeighborRpMaxPercent = p.GetFloat("neighborRpMaxPercent", 0.08f);
        FollowerRpMinPercent = p.GetFloat("followerRpMinPercent", -0.25f);
        FollowerRpMaxPercent = p.GetFloat("followerRpMaxPercent", -0.05f);
        LeaderCeilingMult = p.GetFloat("leaderCeilingMult", 1.6f);
        NeighborClampPercent = p.GetFloat("neighborClampPercent", 0.06f);
        MinUpdateIntervalMinutes = p.GetFloat("minUpdateIntervalMinutes", 180);
        MaxRpPerUpdate = p.GetFloat("maxRpPerUpdate", 400);
        LeaderDriftRatePerHour = p.GetFloat("leaderDriftRatePerHour", 120);
        NeighborDriftRatePerHour = p.GetFloat("neighborDriftRatePerHour", 60);
        FollowerDriftRatePerHour = p.GetFloat("followerDriftRatePerHour", 20);
        CycleDurationDays = Math.Max(1, p.GetInt("cycleDurationDays", 7));
        BotRotationPercent = p.GetFloat("botRotationPercent", 0.2f);
        ScoreBoosterMultiplier = p.GetFloat("scoreBoosterMultiplier", 2);
        ScoreBoosterDurationMinutes = p.GetFloat("scoreBoosterDurationMinutes", 60);
        WeeklyRewards = [.. p["reward"].Items().Select(ParseReward)];
        if ((_pool = pool) is null) Log.Error("LeaderboardConfig: LeaderboardBotPool asset not found in Resources.");
    }

    public bool Enabled { get; }
    public bool UseOnlineLeaderboard { get; }
    public string LeaderboardId { get; }

    /// <summary>How many rows the table has besides the player's.</summary>
    public int LeaderboardWindowSize { get; }
    public int LeadersCount { get; }
    public int NeighborsCount { get; }

    /// <summary>Informational: every bot that is neither leader nor neighbour is a follower.</summary>
    public int FollowersCount { get; }

    /// <summary>League points per ring broken; <see cref="KStage"/> and <see cref="KCoin"/> are those per stage and per coin.</summary>
    public float KRing { get; }
    public float KStage { get; }
    public float KCoin { get; }
    public float DailyRpSoftCap { get; }
    public float AfterCapMultiplier { get; }

    /// <summary>How many average runs' worth of points the player starts a week with: the seed.</summary>
    public float SeedRunsEquiv { get; }
    public int RollingAvgRunsCount { get; }
    public float FallbackSeedRp { get; }

    /// <summary>Starting points of the bots in each group, as their relative distance from the seed.</summary>
    public float LeaderRpMinPercent { get; }
    public float LeaderRpMaxPercent { get; }
    public float NeighborRpMinPercent { get; }
    public float NeighborRpMaxPercent { get; }
    public float FollowerRpMinPercent { get; }
    public float FollowerRpMaxPercent { get; }

    /// <summary>No leader has more than this many times the player's points.</summary>
    public float LeaderCeilingMult { get; }

    /// <summary>By how much the bot just above the player may lead, as a share of the player's points.</summary>
    public float NeighborClampPercent { get; }
    public float MinUpdateIntervalMinutes { get; }
    public float MaxRpPerUpdate { get; }
    public float LeaderDriftRatePerHour { get; }
    public float NeighborDriftRatePerHour { get; }
    public float FollowerDriftRatePerHour { get; }

    public int CycleDurationDays { get; }
    public float BotRotationPercent { get; }
    public float ScoreBoosterMultiplier { get; }
    public float ScoreBoosterDurationMinutes { get; }
    public IReadOnlyList<WeeklyReward> WeeklyRewards { get; }

    public IReadOnlyList<BotPersona> BotPersonaPool => _pool?.personas ?? [];

    /// <summary>Calls back with null if the game has no pool of bots.</summary>
    public static IEnumerator LoadPoolAsync(Action<LeaderboardBotPool?> onLoaded)
    {
        var load = Resources.LoadLater<LeaderboardBotPool>(LeaderboardBotPool.ResourceName);
        while (!load.IsDone) yield return null;
        onLoaded(load.Asset);
    }

    public static Sprite? FindSprite(PictureShelf? sprites, string? name) =>
        name != null && sprites != null && sprites.Names.Contains(name) ? sprites.Fetch(name) : null;

    public Sprite? GetFlagSprite(string? name) => FindSprite(_pool?.flagSprites, name);

    /// <summary>Store the name, not the picture: see <see cref="SeaPortraits.Find"/>.</summary>
    public Sprite? GetAvatarSprite(string? name) => FindSprite(_pool?.avatarSprites, name);

    public Sprite? GetBallSkinSprite(string? name) => FindSprite(_pool?.ballSkins, name);

    public Sprite? GetBoostCardSprite(string? name) => FindSprite(_pool?.defaultBoostCards, name) ?? FindSprite(_pool?.boostCards, name);

    public string? GetRandomAvatarName() =>
        _pool?.avatarSprites?.Names is { Count: > 0 } names ? names[Game.Current.Random.Range(0, names.Count)] : null;

    static WeeklyReward ParseReward(GameParametersCollection p) =>
        new() { rankFrom = p.GetInt("rankFrom", -1), rankTo = p.GetInt("rankTo", -1), productName = p.GetString("productName", "") };
}

/// <summary>The prize for a range of places, both ends included.</summary>
public sealed class WeeklyReward
{
    public int rankFrom = -1, rankTo = -1;
    public string productName = "";
    public int reviveTokens, refreshTokens;
    public string exclusiveSkinId = "", badgeId = "";
}
