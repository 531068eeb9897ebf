namespace Spindrift.Leaderboards;

/// <summary>The player's league record. Save data: names and order stay. Times are on the league's clock.</summary>
public sealed class PlayerLeaderboardSaveData
{
    public string cycleId = "";
    public int playerRp;
    public long playerTieBreakerTs;

    /// <summary>Points earned on the day that contains <see cref="dailyRpDayTs"/>.</summary>
    public float dailyRpEarned;
    public long dailyRpDayTs;

    /// <summary>Points of the latest runs before booster and daily cap, oldest first.</summary>
    public List<float> recentRunRpHistory = [];
    public List<BotState> localWindowBots = [];
    public List<BotPersona> localWindowPersonas = [];

    /// <summary>Real players who continue as bots while the player is signed out.</summary>
    public List<BotState> formerRealBots = [];
    public List<BotPersona> formerRealPersonas = [];
    public long lastBoardOpenTs;
    public List<PendingReward> pendingRewards = [];
    public List<string> claimedCycleRewards = [];
    public ScoreBoosterState scoreBoosterState = new();
    public long cycleStartTs;
    public float seedRp;
    public long lastLeaderboardNotifSentTs;
    public int leaderboardNotifsSentThisCycle;

    /// <summary>The last score that the online board accepted.</summary>
    public int lastSubmittedRp;
    public string lastSubmitCycleId = "";

    /// <summary>The account to which the week's points belong.</summary>
    public string ownerPlayerId = "";
}

public sealed class PendingReward
{
    public string cycleId = "";
    public int finalRank;
    public string productName = "";
    public int reviveTokens, refreshTokens;
    public string exclusiveSkinId = "", badgeId = "";
    public bool isClaimed;
}

public sealed class ScoreBoosterState
{
    /// <summary>Stays true after the booster has run out.</summary>
    public bool isActive;

    /// <summary>Unix seconds by the device's clock.</summary>
    public long activationTs;
    public long durationSeconds;
    public string activationSource = "";
}
