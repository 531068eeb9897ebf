using Spindrift.Ads;
using Spindrift.Shop;

namespace Spindrift.Modes;

public enum InfiniteAttemptState
{
    Locked = 0,
    Free = 1,

    /// <summary>No free run is left, but there are enough tickets.</summary>
    Ticket = 2,
    NoTickets = 3,
}

public enum InfinitePlayResult
{
    Started = 0,

    /// <summary>An ad or a run is under way.</summary>
    Busy = 1,
    Unavailable = 2,

    /// <summary>The player has too few tickets; their shop has been opened.</summary>
    NoTickets = 3,
    LaunchFailed = 4,
}

/// <summary>
/// Decides whether a run may start and what it costs: first the day's free runs, then tickets. One ad a day gives more tickets.
/// </summary>
public abstract class DailyAttempts : ITicketAd
{
    readonly IDailyRunMode _mode;
    readonly AdForReward _ad;

    protected DailyAttempts(IDailyRunMode mode, TicketShopKind kind, string adPlacement) =>
        (_mode, Kind, _ad) = (mode, kind, new AdForReward(adPlacement) { Changed = Tell });

    /// <summary>Raised when the state of the play button may have changed.</summary>
    public event Action? OnStateChanged;

    public TicketShopKind Kind { get; }

    /// <summary>Key of the tickets' currency.</summary>
    public string Ticket => TicketMode.Of(Kind).TicketKey;

    public int FreeLeft => Today is { } today ? Math.Max(0, _mode.Config.FreeAttemptsPerDay - today.AttemptsUsed) : 0;

    public long Tickets => Resolver.Need<IGlobalVariables>().GetCurrency(Ticket);

    public int TicketsPerRun => _mode.IsLoaded ? _mode.Config.TicketsPerRun : 1;

    public long RunsLeft => FreeLeft + Tickets / TicketsPerRun;

    /// <summary>Time until the next free run. The ad for tickets returns then too.</summary>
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

    /// <summary>Today's progress; null until the mode is loaded.</summary>
    DailyRunProgress? Today
    {
        get
        {
            _mode.RefreshPeriod();
            return _mode.IsLoaded ? _mode.Progress : null;
        }
    }

    /// <summary>Starts a run, or opens the ticket shop. The attempt is charged only when play begins.</summary>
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

    /// <summary>Charges the attempt when play begins. If a new day has begun during loading, its free run is used.</summary>
    public void ConsumeForRun()
    {
        var isFree = FreeLeft > 0;
        if (!isFree)
        {
            Resolver.Need<IGlobalVariables>().For(_mode.Analytics.Mode)
                .SubtractCurrency(Ticket, Math.Min(Tickets, TicketsPerRun), save: true);
        }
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
