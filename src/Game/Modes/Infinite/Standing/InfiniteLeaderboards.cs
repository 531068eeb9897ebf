namespace Spindrift.Modes;

/// <summary>Tables ranked by rings. A player who has ever played online has a final place only among online players.</summary>
public sealed class InfiniteLeaderboards(DailyMode<InfiniteConfig, InfiniteProgress> manager)
    : DailyLeaderboards(manager, prefix: "inf", botPrefix: "bot_", personaOffset: 0)
{
    public const string PendingSubmitKey = "inf_lb_pending_submit";

    protected override bool NeedsRowsForPlace => IsOnlineSupported && (IsOnline || manager.Progress.IsGpgsPlayer);

    public override string? PendingKey(InfiniteLeaderboardPeriod period) => period.IsWeek() ? null : PendingSubmitKey;

    protected override DailyBots CreateBots() => new InfiniteBotGenerator(manager.Config.Bots);

    protected override void OnPlayedOnline() => manager.Progress.MarkGpgsPlayer();

    protected override void OnSignedIn()
    {
        if (League is { IsAwaitingLogin: true }) League.TryManualLogin(null);
    }
}
