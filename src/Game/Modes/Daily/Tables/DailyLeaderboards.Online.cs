using Spindrift.Leaderboards;

namespace Spindrift.Modes;

// Fetches online rows and submits the player's best scores.
public abstract partial class DailyLeaderboards
{
    public const int RowsPerRequest = OnlineBoard.RowsPerRequest, TickerPeriodSeconds = 30;

    readonly RowsCache<InfiniteLeaderboardCache> _dayCache = new(prefix + "_lb_day"), _weekCache = new(prefix + "_lb_week");
    OnlineBoard? _day, _week;

    public bool IsOnlineSupported => AnyBoard != null;

    /// <summary>Whether the player is signed in. All tables share one sign-in.</summary>
    public bool IsOnline => AnyBoard?.IsOnline == true;

    public bool ShouldOfferLogin => IsOnlineSupported && !IsOnline;

    public bool IsRefreshing => _day?.IsRefreshing == true || _week?.IsRefreshing == true;

    /// <summary>Id of the week's table; by default the day's table with a weekly time span.</summary>
    protected virtual string WeekBoardId => mode.Config.Leaderboard.GpgsId;

    OnlineBoard? AnyBoard => _day ?? _week;

    public void Initialize(LeaderboardManager? leaderboardManager)
    {
        League = leaderboardManager;
        _day = OnlineBoard.Open(mode.Config.Leaderboard.GpgsId, LeaderboardPeriod.Daily);
        _week = OnlineBoard.Open(WeekBoardId, LeaderboardPeriod.Weekly);
        Resolver.Find<AppStateListener>()?.onApplicationFocusEvent += OnFocusChanged;
        if (!IsOnlineSupported) return;
        GooglePlayGamesLeaderboardService.AuthenticationChanged += OnAuthenticationChanged;
        InfiniteLeaderboardTicker.Create(TickerPeriodSeconds, OnTick);
    }

    public ILeaderboardBackend? Backend(InfiniteLeaderboardPeriod period) => Board(period)?.Backend;

    public bool IsOnlineSupportedPeriod(InfiniteLeaderboardPeriod period) => Board(period) != null;

    public bool IsOnlinePeriod(InfiniteLeaderboardPeriod period) => Board(period)?.IsOnline == true;

    public RowsCache<InfiniteLeaderboardCache> Cache(InfiniteLeaderboardPeriod period) => period.IsWeek() ? _weekCache : _dayCache;

    /// <summary>
    /// The preference that names the period whose best score must still be sent; null if the period's scores are not sent.
    /// </summary>
    public abstract string? PendingKey(InfiniteLeaderboardPeriod period);

    public void Login(Action<bool>? onComplete)
    {
        if (AnyBoard is not { } board) onComplete?.Invoke(false);
        else board.Backend.AuthenticateManually(success =>
        {
            mode.Analytics?.GpgsLogin(success);
            onComplete?.Invoke(success);
        });
    }

    /// <summary>Call when the player's best score may have changed.</summary>
    public void OnRunRecorded()
    {
        if (IsOnline) OnPlayedOnline();
        foreach (var period in Periods.Both) Submit(period);
        Refresh(force: true);
    }

    public void Refresh(bool force)
    {
        foreach (var period in Periods.Both) RefreshPeriod(period, force ? 0 : mode.Config.Leaderboard.MinRefreshSeconds);
        Events.Tell(OnUpdated);
    }

    public void RefreshPeriod(InfiniteLeaderboardPeriod period, int minIntervalSeconds)
    {
        // Settles a period that is over first, since its place depends on the rows about to be replaced.
        mode.RefreshPeriod();
        var key = period.Key(InfiniteClock.UtcNow);
        Board(period)?.Refresh(minIntervalSeconds, rows =>
        {
            if (rows.Count > 0) Cache(period).Save(new() { periodKey = key, fetchedUtcTicks = InfiniteClock.UtcNow.Ticks, entries = rows });
            Events.Tell(OnUpdated);
        });
    }

    public void Submit(InfiniteLeaderboardPeriod period)
    {
        mode.RefreshPeriod();
        if (PendingKey(period) is not { } pending || PlayerBest(period) < 1) return;
        var key = period.Key(InfiniteClock.UtcNow);
        Board(period)?.Submit(PlayerBest(period), pending, () => Preferences.Set(pending, key));
    }

    /// <summary>
    /// Sends scores that could not be sent before. The best of a finished period is dropped, since it would count for the next.
    /// </summary>
    public void SubmitPending()
    {
        foreach (var period in Periods.Both)
        {
            if (PendingKey(period) is not { } pending || !Preferences.Has(pending)) continue;
            if (Preferences.GetText(pending) == period.Key(InfiniteClock.UtcNow)) Submit(period);
            else Preferences.Delete(pending);
        }
    }

    protected virtual void OnPlayedOnline() { }

    protected virtual void OnSignedIn() { }

    OnlineBoard? Board(InfiniteLeaderboardPeriod period) => period.IsWeek() ? _week : _day;

    void OnAuthenticationChanged()
    {
        if (!IsOnline)
        {
            Events.Tell(OnUpdated);
            return;
        }
        OnRunRecorded();
        OnSignedIn();
    }

    void OnFocusChanged(bool hasFocus)
    {
        if (!hasFocus) return;
        SubmitPending();
        Refresh(force: false);
    }

    void OnTick()
    {
        var config = mode.Config.Leaderboard;
        foreach (var period in Periods.Both)
        {
            var lastHours = period.IsWeek() ? config.WeekEndWindowHours : config.DayEndWindowHours;
            if (period.TimeToReset(InfiniteClock.UtcNow).TotalHours <= lastHours) RefreshPeriod(period, config.EndOfPeriodRefreshSeconds);
        }
    }
}
