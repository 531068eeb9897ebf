using Spindrift.Ads;
using Spindrift.Lobby;
using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>How the next run would be paid; the first matching state counts.</summary>
public enum DungeonEntryState
{
    Locked = 0,

    /// <summary>An ad or a run is under way.</summary>
    Busy = 1,
    Paid = 2,
    Free = 3,
    Ad = 4,
    Ticket = 5,
    Gems = 6,
}

/// <summary>How an entry was paid, as stored and reported.</summary>
public static class DungeonEntryMethod
{
    public const string Free = "free", Ticket = "ticket", Gems = "gems", Ad = "ad", Paid = "paid", Debug = "debug";
}

/// <summary>
/// The price of a run in the staged dungeon. An entry is paid when the button is pressed and used when play begins, so nothing is lost if
/// the launch fails or the game is closed in between.
/// </summary>
public sealed class DungeonEntries
{
    public const string TicketKey = ModeTickets.Dungeon, AdPlacement = "dungeon_entry", GemsCurrency = Currency.Gems;

    readonly DungeonManager _manager;
    readonly AdForReward _ad = new(AdPlacement);

    /// <summary>Whether the last press found no ad. The next way to pay is offered until there is one.</summary>
    bool _adUnavailable;

    public DungeonEntries(DungeonManager manager)
    {
        _manager = manager;
        _ad.Changed = () =>
        {
            _adUnavailable = false;
            Changed();
        };
    }

    public event Action? OnStateChanged;

    public int FreeLeft => _manager.IsLoaded ? Math.Max(0, _manager.Config.FreeEntriesPerDay - Today.FreeUsed) : 0;

    public int AdLeft => _manager.IsLoaded ? Math.Max(0, _manager.Config.AdEntriesPerDay - Today.AdUsed) : 0;

    public long Tickets => Variables?.GetCurrency(TicketKey) ?? 0;

    public long Gems => Variables?.GetCurrency(GemsCurrency) ?? 0;

    public int GemPrice => _manager.Config.GemPrices[Math.Clamp(Today.GemEntries, 0, _manager.Config.GemPrices.Count - 1)];

    public bool IsBusy => _ad.IsWatching || _manager.IsRunInProgress;

    /// <summary>The current way to pay. Ads are checked only after a press that found none, so this is cheap to read.</summary>
    public DungeonEntryState State =>
        !_manager.IsUnlocked ? DungeonEntryState.Locked
        : IsBusy ? DungeonEntryState.Busy
        : Today.PaidPending ? DungeonEntryState.Paid
        : FreeLeft > 0 ? DungeonEntryState.Free
        : AdLeft > 0 && !VipRewardLimits.IsLimited(AdPlacement) && (!_adUnavailable || IsAdReady()) ? DungeonEntryState.Ad
        : Tickets > 0 ? DungeonEntryState.Ticket
        : DungeonEntryState.Gems;

    static IGlobalVariables? Variables => Resolver.Find<IGlobalVariables>();

    DungeonProgress Today
    {
        get
        {
            _manager.RefreshPeriod();
            return _manager.Progress;
        }
    }

    public bool IsAdReady() => _ad.IsReady;

    /// <summary>Pays for an entry if needed, and starts a run.</summary>
    public void Start(int difficulty, SceneObject? initiator)
    {
        switch (State)
        {
            case DungeonEntryState.Paid or DungeonEntryState.Free:
                Launch(difficulty);
                break;
            case DungeonEntryState.Ad when IsAdReady():
                _ad.Watch(initiator, () => Today.MarkPaid(DungeonEntryMethod.Ad), isWatched =>
                {
                    if (isWatched && DungeonWindow.Current != null) Launch(difficulty);
                });
                break;
            case DungeonEntryState.Ad:
                _adUnavailable = true;
                Changed();
                break;
            case DungeonEntryState.Ticket:
                Pay(TicketKey, 1, DungeonEntryMethod.Ticket, difficulty);
                break;
            case DungeonEntryState.Gems when Gems >= GemPrice:
                Pay(GemsCurrency, GemPrice, DungeonEntryMethod.Gems, difficulty);
                break;
            case DungeonEntryState.Gems:
                Resolver.Find<IOpenPopupsRegistry>()?.CloseAll();
                BarController.Instance?.OpenStoreGems();
                break;
        }
    }

    /// <summary>Uses the entry when play begins; returns how it was paid.</summary>
    public string ConsumeForRun(int difficulty)
    {
        var method = Today.ConsumeEntry(difficulty);
        Changed();
        return method;
    }

    void Pay(string currency, int price, string method, int difficulty)
    {
        Variables?.For("dungeon").SubtractCurrency(currency, price, save: true);
        Today.MarkPaid(method);
        Launch(difficulty);
    }

    void Launch(int difficulty)
    {
        _manager.Progress.SetLastDifficulty(difficulty);
        _manager.StartRun(difficulty, ignoreEntryCost: false);
        Changed();
    }

    void Changed() => Events.Tell(OnStateChanged);
}
