namespace Spindrift.Leaderboards;

/// <summary>All that the league knows of the player. Save data: names and order stay. Times are on the league's clock.</summary>
public sealed class PlayerLeaderboardSaveData
{
    public string cycleId = "";
    public int playerRp;
    public long playerTieBreakerTs;

    /// <summary>Of the day that <see cref="dailyRpDayTs"/> lies in.</summary>
    public float dailyRpEarned;
    public long dailyRpDayTs;

    /// <summary>What the latest runs were worth before booster and cap, oldest first.</summary>
    public List<float> recentRunRpHistory = [];
    public List<BotState> localWindowBots = [];
    public List<BotPersona> localWindowPersonas = [];

    /// <summary>Real players who go on as bots while the player is signed out.</summary>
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

    /// <summary>What the online board last took.</summary>
    public int lastSubmittedRp;
    public string lastSubmitCycleId = "";

    /// <summary>The account that the week's points belong to.</summary>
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
    /// <summary>Stays true when the time is over.</summary>
    public bool isActive;

    /// <summary>Unix seconds of the device.</summary>
    public long activationTs;
    public long durationSeconds;
    public string activationSource = "";
}
