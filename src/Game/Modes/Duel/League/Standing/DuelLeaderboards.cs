namespace Spindrift.Modes;

/// <summary>Tables ranked by rating, with separate online tables for day and week. On a tie with a bot the player ranks higher.</summary>
public sealed class DuelLeaderboards(DuelTable owner) : DailyLeaderboards(owner, prefix: "duel", botPrefix: "duel_bot_", personaOffset: 71)
{
    public const string PendingDaySubmitKey = "duel_lb_pending_day", PendingWeekSubmitKey = "duel_lb_pending_week";

    protected override string WeekBoardId => owner.Config.GpgsWeekId;

    public int PlayerRating(InfiniteLeaderboardPeriod period) => PlayerBest(period);

    public void OnDuelRecorded() => OnRunRecorded();

    public override string PendingKey(InfiniteLeaderboardPeriod period) => period.IsWeek() ? PendingWeekSubmitKey : PendingDaySubmitKey;

    protected override DailyBots CreateBots() => new DuelBotGenerator(owner.Config.Bots);

    protected override DateTime PlayerReachedUtc(InfiniteLeaderboardPeriod period, bool isFinal) => DateTime.MinValue;

    protected override int BeatMargin(InfiniteLeaderboardTable table) => table.IsOnline ? 1 : 0;
}
