/*
 * Keeps an online board in step with the player's rating and picks rivals from the rows last
 * fetched. Initialize has to run first: until it has opened a board, submitting, refreshing and
 * picking do nothing. After that, a duel, a sign-in change or a return of focus leads to a submit
 * and a refresh. Fetched rows go to the cache, and PickOpponent reads only from there.
 */
using Spindrift.Leaderboards;

namespace Spindrift.Modes;

public sealed class DuelRatingLeaderboardCache : ICachedRows
{
    public const string Key = "duel_rating_lb";

    public List<RealPlayerEntry> entries = [];

    public bool IsSound => ICachedRows.AreSound(entries);
}

/// <summary>The online table of all players' ratings. It is never shown; rivals take their names and pictures from it.</summary>
public sealed class DuelRatingLeaderboard
{
    public const string PendingSubmitKey = "duel_rating_lb_pending";
    public const int NearestCandidates = 5;

    readonly RowsCache<DuelRatingLeaderboardCache> _cache = new(DuelRatingLeaderboardCache.Key);
    OnlineBoard? _board;
    int _minRefreshSeconds;

    public bool IsOnline => _board?.IsOnline == true;

    /// <summary>
    /// Call once per object, since each call that opens a board adds both event handlers again.
    /// </summary>
    public void Initialize(DuelTableConfig config)
    {
        _minRefreshSeconds = config.Leaderboard.MinRefreshSeconds;
        if ((_board = OnlineBoard.Open(config.GpgsRatingId, LeaderboardPeriod.AllTime)) is null) return;
        GooglePlayGamesLeaderboardService.AuthenticationChanged += () => CatchUp(force: true);
        Resolver.Find<AppStateListener>()?.onApplicationFocusEvent += hasFocus =>
        {
            if (hasFocus) CatchUp(force: false);
        };
        CatchUp(force: true);
    }

    public void OnRatingChanged()
    {
        Submit();
        Refresh(force: true);
    }

    /// <summary>
    /// The callback sets the flag that SubmitPending checks at the next CatchUp.
    /// </summary>
    public void Submit() => _board?.Submit(DuelRating.Current, PendingSubmitKey, static () => Preferences.Set(PendingSubmitKey, 1));

    public void SubmitPending()
    {
        if (Preferences.GetInt(PendingSubmitKey) == 1) Submit();
    }

    public void Refresh(bool force) => _board?.Refresh(force ? 0 : _minRefreshSeconds, rows =>
    {
        // An empty answer is not saved, so the earlier rows stay available to PickOpponent.
        if (rows.Count > 0) _cache.Save(new() { entries = rows });
    });

    /// <summary>Chooses a player with a similar rating from the rows last fetched, even when signed out; null if there are none.</summary>
    public RealPlayerEntry? PickOpponent(int rating)
    {
        if (_board is null || _cache.Load() is not { } cache) return null;
        // For rating 1000, rows of 1300, 990 and 1040 are ordered 990, 1040, 1300.
        var nearest = cache.entries.Where(static row => !row.isCurrentPlayer && row.score > 0)
            .OrderBy(row => Math.Abs(row.score - rating)).Take(NearestCandidates).ToList();
        return nearest.Count > 0 ? nearest[Dice.Range(0, nearest.Count)] : null;
    }

    void CatchUp(bool force)
    {
        SubmitPending();
        Refresh(force);
    }
}
