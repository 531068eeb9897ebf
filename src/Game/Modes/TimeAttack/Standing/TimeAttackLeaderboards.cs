/*
 * Adapts the shared day and week tables to times: it supplies the format, the bots, the margin and
 * the moment the player reached a best, which settles ties.
 */
namespace Spindrift.Modes;

/// <summary>Tables ranked by milliseconds. On a tie the earlier result ranks higher; in the final table, the bot's.</summary>
public sealed class TimeAttackLeaderboards(DailyMode<TimeAttackConfig, TimeAttackProgress> manager)
    : DailyLeaderboards(manager, prefix: "ta", botPrefix: "ta_bot_", personaOffset: 37)
{
    public const string PendingSubmitKey = "ta_lb_pending_submit";
    /// <summary>
    /// One step of the bots' results, which are multiples of 100 ms.
    /// </summary>
    public const int BeatMarginMs = 100;

    public override string FormatScore(long score) => TimeAttackFormat.Table(score);

    /// <summary>
    /// Only the day's table has a pending key; the week gives null.
    /// </summary>
    public override string? PendingKey(InfiniteLeaderboardPeriod period) => period.IsWeek() ? null : PendingSubmitKey;

    protected override DailyBots CreateBots() => new TimeAttackBotGenerator(manager.Config.Bots);

    protected override int BeatMargin(InfiniteLeaderboardTable table) => BeatMarginMs;

    protected override DateTime PlayerReachedUtc(InfiniteLeaderboardPeriod period, bool isFinal)
    {
        var ticks = period.IsWeek() ? manager.Progress.WeekBestUtcTicks : manager.Progress.DayBestUtcTicks;
        // The latest possible date makes the player lose ties, as the final table requires. It
        // also replaces a missing time (0) and ticks beyond the range, for which the DateTime
        // constructor would throw.
        return isFinal || ticks < 1 || ticks > DateTime.MaxValue.Ticks ? DateTime.MaxValue : new DateTime(ticks, DateTimeKind.Utc);
    }
}
