using Spindrift.Leaderboards;

namespace Spindrift.Modes;

/// <summary>
/// The day and week tables of a mode, with online rows if there are any for the period, otherwise with bots. Subclasses define the
/// differences between modes.
/// </summary>
/// <param name="prefix">Prefix of its preferences.</param>
/// <param name="botPrefix">Prefix of its bots' ids.</param>
/// <param name="personaOffset">Offset into the list of bots, so that the modes' tables have different ones.</param>
public abstract partial class DailyLeaderboards(DailyMode mode, string prefix, string botPrefix, int personaOffset)
{
    const string PlayerId = "player";

    sealed record Standing(InfiniteLeaderboardEntry Row, DateTime ReachedUtc, int Order);

    /// <summary>Raised when the tables may have changed.</summary>
    public event Action? OnUpdated;

    /// <summary>The bots, by the settings at the time of first use.</summary>
    public DailyBots Bots => field ??= CreateBots();

    protected LeaderboardManager? League { get; private set; }

    /// <summary>Whether a finished period without online rows has no place, instead of one among bots.</summary>
    protected virtual bool NeedsRowsForPlace => false;

    public static bool HasRivals(string? cachedKey, IEnumerable<RealPlayerEntry>? cachedRows, string periodKey) =>
        cachedKey == periodKey && cachedRows?.Any(static row => !row.isCurrentPlayer) == true;

    public static string PeriodKey(InfiniteLeaderboardPeriod period, DateTime utcNow) => period.Key(utcNow);

    public static DateTime ParsePeriodStartUtc(string periodKey) =>
        InfiniteClock.ToUtc(InfiniteClock.ParseKey(periodKey) ?? throw new FormatException($"\"{periodKey}\" names no period"));

    /// <summary>Formats a score for a row of the table.</summary>
    public virtual string FormatScore(long score) => InfiniteFormat.Score(score);

    public int PlayerBest(InfiniteLeaderboardPeriod period) => mode.Progress.Best(period);

    /// <summary>The current table, created anew by each call.</summary>
    public InfiniteLeaderboardTable GetTable(InfiniteLeaderboardPeriod period)
    {
        mode.RefreshPeriod();
        var now = InfiniteClock.UtcNow;
        var key = period.Key(now);
        return IsOnlineSupportedPeriod(period) && Cache(period).Load() is { } cache && HasRivals(cache.periodKey, cache.entries, key)
            ? BuildOnlineTable(period, key, cache)
            : BuildLocalTable(period, key, now);
    }

    /// <summary>The table that determines the final place in a period.</summary>
    public InfiniteLeaderboardTable GetFinalTable(InfiniteLeaderboardPeriod period, string periodKey, int playerBest)
    {
        var cache = Cache(period).Load();
        if (cache != null && HasRivals(cache.periodKey, cache.entries, periodKey))
            return BuildOnlineTable(period, periodKey, cache, playerBest);
        var hasRows = cache is { entries.Count: > 0 } && cache.periodKey == periodKey;
        return !hasRows && NeedsRowsForPlace
            ? UnrankedOnlineTable(period, periodKey, playerBest)
            : BuildLocalTable(period, periodKey, ParsePeriodStartUtc(periodKey).AddDays(period.Days()).AddSeconds(-1), playerBest);
    }

    /// <summary>The next better reward and the score it needs; null if there is none.</summary>
    public InfiniteRewardTarget? GetNextRewardTarget(InfiniteLeaderboardTable table, long score)
    {
        var rivals = table.Entries.Where(static row => !row.IsPlayer).Select(static row => row.Score).OrderDescending().ToArray();
        var margin = BeatMargin(table);
        var place = 1 + rivals.Count(rival => rival > score || rival == score && margin > 0);
        var target = mode.Config.PlaceRewards.Select(reward => reward.ToPlace < place ? reward.ToPlace : 0).DefaultIfEmpty().Max();
        return target < 1 ? null : new InfiniteRewardTarget(target, Math.Max(1, rivals[target - 1] + margin));
    }

    /// <param name="playerBestOverride">The player's best score in a finished period; null for the current one.</param>
    public InfiniteLeaderboardTable BuildLocalTable(InfiniteLeaderboardPeriod period, string periodKey, DateTime atUtc,
        int? playerBestOverride = null)
    {
        var bests = Bots.Bests(ParsePeriodStartUtc(periodKey), period.Days(), atUtc);
        var player = PlayerRow(League?.PlayerDisplayName, playerBestOverride ?? PlayerBest(period));
        var standings = new List<Standing>(bests.Length + 1);
        for (var bot = 0; bot < bests.Length; bot++)
            if (bests[bot].Score > 0) standings.Add(new(BotRow(bot, bests[bot].Score), bests[bot].AtUtc, bot));
        if (player.Score > 0) standings.Add(new(player, PlayerReachedUtc(period, isFinal: playerBestOverride != null), bests.Length));
        standings.Sort(static (a, b) => a.Row.Score != b.Row.Score ? b.Row.Score.CompareTo(a.Row.Score)
            : a.ReachedUtc != b.ReachedUtc ? a.ReachedUtc.CompareTo(b.ReachedUtc) : a.Order - b.Order);

        var rows = standings.ConvertAll(static standing => standing.Row);
        for (var i = 0; i < rows.Count; i++) rows[i].Rank = i + 1;
        return new() { Period = period, PeriodKey = periodKey, Entries = rows, Player = player, UpdatedUtc = InfiniteClock.UtcNow };
    }

    /// <summary>
    /// Builds a table of online rows with their original places, except those that the player has passed since they were fetched.
    /// </summary>
    public InfiniteLeaderboardTable BuildOnlineTable(InfiniteLeaderboardPeriod period, string periodKey, InfiniteLeaderboardCache cache,
        int? playerBestOverride = null)
    {
        var rows = cache.entries.ConvertAll(static row => new InfiniteLeaderboardEntry
        {
            Id = row.playerId, Name = row.displayName, Score = row.score, Rank = row.rank, IsPlayer = row.isCurrentPlayer, Fetched = row,
        });
        var player = rows.FindLast(static row => row.IsPlayer) ?? PlayerRow(Backend(period)?.LocalUserName, 0);
        var best = playerBestOverride ?? PlayerBest(period);
        if (player.Score < best) Lift(player, best, rows);
        return new()
        {
            Period = period, PeriodKey = periodKey, Entries = [.. rows.OrderBy(static row => row.Rank)], Player = player, IsOnline = true,
            UpdatedUtc = new DateTime(cache.fetchedUtcTicks, DateTimeKind.Utc), RefreshFailed = Board(period)?.RefreshFailed == true,
        };
    }

    public InfiniteLeaderboardTable UnrankedOnlineTable(InfiniteLeaderboardPeriod period, string periodKey, int playerBest)
    {
        var player = PlayerRow(Backend(period)?.LocalUserName, playerBest);
        return new()
        {
            Period = period, PeriodKey = periodKey, Entries = [player], Player = player, IsOnline = true, UpdatedUtc = InfiniteClock.UtcNow,
        };
    }

    protected abstract DailyBots CreateBots();

    /// <summary>When the player reached their score: on a tie, the earlier one ranks higher. By default the player comes last.</summary>
    protected virtual DateTime PlayerReachedUtc(InfiniteLeaderboardPeriod period, bool isFinal) => DateTime.MaxValue;

    /// <summary>How much higher than a rival's the score must be to pass them.</summary>
    protected virtual int BeatMargin(InfiniteLeaderboardTable table) => 1;

    static InfiniteLeaderboardEntry PlayerRow(string? name, long score) =>
        new() { Id = PlayerId, Name = string.IsNullOrEmpty(name) ? Loc.Get("you") : name, Score = score, IsPlayer = true };

    static void Lift(InfiniteLeaderboardEntry player, int best, List<InfiniteLeaderboardEntry> rows)
    {
        var oldPlace = rows.Remove(player) && player.Rank > 0 ? player.Rank : int.MaxValue;
        (player.Score, player.Rank) = (best, 1 + rows.Select(row => row.Score >= best ? row.Rank : 0).DefaultIfEmpty().Max());
        foreach (var row in rows)
            if (row.Rank >= player.Rank && row.Rank < oldPlace) row.Rank++;
        rows.Add(player);
    }

    InfiniteLeaderboardEntry BotRow(int bot, int score)
    {
        var league = League?.Config;
        var persona = league?.BotPersonaPool is { Count: > 0 } pool ? pool[(bot + personaOffset) % pool.Count] : null;
        return new()
        {
            Id = botPrefix + bot, Name = persona?.name ?? Loc.Format("player_n", bot + 1), Score = score, IsBot = true,
            AvatarName = persona?.avatar ?? "", Portraits = league,
        };
    }
}
