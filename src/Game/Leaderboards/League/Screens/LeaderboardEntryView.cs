namespace Spindrift.Leaderboards;

/// <summary>Shows a league row in the row, pillar or card on its object. Against bots, a press opens the rival's profile.</summary>
public sealed class LeaderboardEntryView(StandingView view) : Component, IRow<LeaderboardEntry>
{
    public static string Points(int rp) => Loc.Format("lb_points", rp);

    public static Standing StandingOf(LeaderboardEntry entry) => new(entry.rank, entry.displayName, Points(entry.currentRp))
    {
        Picture = entry.avatar, PictureUrl = entry.avatarUrl, IsOwn = entry.isPlayer, IsVip = entry.isVip,
    };

    public void Bind(LeaderboardEntry entry)
    {
        view.Show(StandingOf(entry));
        view.Pressed = entry.isPlayer || Resolver.Need<LeaderboardManager>().IsOnlineActive ? null : () => BotProfilePanel.Show(entry);
    }

    public void SetRpDiff(int diff) => (view as RankedRow)?.Lead = $"+{diff}";

    void IRow<LeaderboardEntry>.Show(LeaderboardEntry item) => Bind(item);
}
