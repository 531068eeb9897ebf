namespace Spindrift.Leaderboards;

/// <summary>A bot's points in the current week. Save data: names and order stay.</summary>
public sealed class BotState
{
    public string botId = "";
    public int currentRp;

    /// <summary>Always 0: the rank is in the rows of the table.</summary>
    public int rank;
    public BotGroup group;
    public long lastUpdateTs;

    /// <summary>Points earned per hour.</summary>
    public float driftRate;
    public long tieBreakerTs;
}

public enum BotGroup
{
    Leaders = 0,
    Neighbors = 1,
    Followers = 2,
}
