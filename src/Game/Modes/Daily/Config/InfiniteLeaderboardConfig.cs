namespace Spindrift.Modes;

/// <summary>The ids of a mode's online tables, and how often they are fetched.</summary>
public sealed class InfiniteLeaderboardConfig(GameParametersCollection block)
{
    /// <summary>Id of the online table; if empty, the tables have only bots.</summary>
    public string GpgsId { get; } = block.GetString("gpgsId", "");
    public int MinRefreshSeconds { get; } = block.GetInt("minRefreshSeconds", 60);

    /// <summary>How often rows are fetched automatically in the last hours of a period, when they decide the final place.</summary>
    public int EndOfPeriodRefreshSeconds { get; } = block.GetInt("endOfPeriodRefreshSeconds", 600);
    public int DayEndWindowHours { get; } = block.GetInt("dayEndWindowHours", 1);
    public int WeekEndWindowHours { get; } = block.GetInt("weekEndWindowHours", 3);
}
