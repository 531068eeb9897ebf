using Spindrift.Ads;
using Spindrift.Shop;

namespace Spindrift.Modes;

public enum InfiniteAttemptState
{
    Locked = 0,
    Free = 1,

    /// <summary>No free run is left, but tickets are.</summary>
    Ticket = 2,
    NoTickets = 3,
}

public enum InfinitePlayResult
{
    Started = 0,

    /// <summary>An ad plays, or a run.</summary>
    Busy = 1,
    Unavailable = 2,

    /// <summary>The ticket shop has been opened.</summary>
    NoTickets = 3,
    LaunchFailed = 4,
}

/// <summary>Whether a run may be started, and what it costs: the day's free ones first, then tickets. An ad a day brings more.</summary>
public abstract class DailyAttempts : ITicketAd
{
    readonly IDailyRunMode _mode;
    readonly AdForReward _ad;

    protected DailyAttempts(IDailyRunMode mode, TicketShopKind kind, string adPlacement) =>
        (_mode, Kind, _ad) = (mode, kind, new AdForReward(adPlacement) { Changed = Tell });

    /// <summary>Whatever the play button shows may have changed.</summary>
    public event Action? OnStateChanged;

    public TicketShopKind Kind { get; }

    /// <summary>The currency of the tickets.</summary>
    public string Ticket => TicketMode.Of(Kind).TicketKey;

    public int FreeLeft => Today is { } today ? Math.Max(0, _mode.Config.FreeAttemptsPerDay - today.AttemptsUsed) : 0;

    public long Tickets => Resolver.Need<IGlobalVariables>().GetCurrency(Ticket);

    public int TicketsPerRun => _mode.IsLoaded ? _mode.Config.TicketsPerRun : 1;

    public long RunsLeft => FreeLeft + Tickets / TicketsPerRun;

    /// <summary>The ad's ticket comes back then too.</summary>
    public abstract TimeSpan TimeToNextFree { get; }

    public bool IsBusy => _ad.IsWatching || _mode.IsRunInProgress;

    public InfiniteAttemptState State =>
        !_mode.IsUnlocked ? InfiniteAttemptState.Locked
        : FreeLeft > 0 ? InfiniteAttemptState.Free
        : Tickets >= TicketsPerRun ? InfiniteAttemptState.Ticket
        : InfiniteAttemptState.NoTickets;

    public bool IsAdTicketOffered => Today is { AdTicketTaken: false };

    public bool CanWatchAdForTicket => IsAdTicketOffered && _ad.CanWatch;

    bool ITicketAd.IsOffered => IsAdTicketOffered;

    bool ITicketAd.CanWatch => CanWatchAdForTicket;

    int ITicketAd.Tickets => _mode.Config.AdTickets;

    TimeSpan ITicketAd.TimeToReset => TimeToNextFree;

    /// <summary>Null until the mode is loaded.</summary>
    DailyRunProgress? Today
    {
        get
        {
            _mode.RefreshPeriod();
            return _mode.IsLoaded ? _mode.Progress : null;
        }
    }

    /// <summary>The play button. It costs nothing yet.</summary>
    public void Play(Action<InfinitePlayResult>? done = null)
    {
        var result = IsBusy ? InfinitePlayResult.Busy : State switch
        {
            InfiniteAttemptState.Locked => InfinitePlayResult.Unavailable,
            InfiniteAttemptState.NoTickets => InfinitePlayResult.NoTickets,
            _ => _mode.StartRun(ignoreAttemptLimit: false) ? InfinitePlayResult.Started : InfinitePlayResult.LaunchFailed,
        };
        if (result == InfinitePlayResult.NoTickets) TicketShopPopup.Show(Kind);
        if (result is InfinitePlayResult.Started or InfinitePlayResult.LaunchFailed) Tell();
        done?.Invoke(result);
    }

    /// <summary>Play begins. A day that has begun while the level loaded brings its free run.</summary>
    public void ConsumeForRun()
    {
        var isFree = FreeLeft > 0;
        if (!isFree) Resolver.Need<IGlobalVariables>().SubtractCurrency(Ticket, Math.Min(Tickets, TicketsPerRun), save: true);
        _mode.Progress.ConsumeAttempt();
        _mode.Analytics.AttemptSpent(isFree ? "free" : "ticket", _mode.Progress.AttemptsUsed);
        Tell();
    }

    public void WatchAdForTicket(SceneObject? initiator, Action<bool>? done)
    {
        if (IsAdTicketOffered) _ad.Watch(initiator, GrantAdTickets, done);
        else done?.Invoke(false);
    }

    void ITicketAd.Watch(SceneObject initiator, Action<bool> done) => WatchAdForTicket(initiator, done);

    void GrantAdTickets()
    {
        Resolver.Need<IGlobalVariables>().AddCurrency(Ticket, _mode.Config.AdTickets, save: true);
        _mode.Progress.MarkAdTicketTaken();
        _mode.Analytics.TicketBought("ad", _mode.Config.AdTickets);
    }

    void Tell() => Events.Tell(OnStateChanged);
}
