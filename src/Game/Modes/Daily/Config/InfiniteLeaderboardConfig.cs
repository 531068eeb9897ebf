namespace Spindrift.Modes;

/// <summary>Where the tables of a mode stand online, and how often they are fetched.</summary>
public sealed class InfiniteLeaderboardConfig(GameParametersCollection block)
{
    /// <summary>Empty: the tables are of bots only.</summary>
    public string GpgsId { get; } = block.GetString("gpgsId", "");
    public int MinRefreshSeconds { get; } = block.GetInt("minRefreshSeconds", 60);

    /// <summary>In the last hours of a period its rows are fetched unasked, for they decide the place.</summary>
    public int EndOfPeriodRefreshSeconds { get; } = block.GetInt("endOfPeriodRefreshSeconds", 600);
    public int DayEndWindowHours { get; } = block.GetInt("dayEndWindowHours", 1);
    public int WeekEndWindowHours { get; } = block.GetInt("weekEndWindowHours", 3);
}
