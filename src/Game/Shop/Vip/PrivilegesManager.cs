using System.Globalization;
using static Spindrift.Shop.PrivilegeProducts;

namespace Spindrift.Shop;

/// <summary>Tracks which VIP offers the player has and what can be claimed today. It needs the player's data.</summary>
public sealed class PrivilegesManager(PersistentPrefsManager prefs, IDailyRewardGranter granter) : Component
{
    public const string StateKey = "privileges_state", DayFormat = "yyyy-MM-dd";

    public const float RecheckSeconds = 5;

    sealed class Shared
    {
        public (DateTime Date, string? Text) Day;
    }

    static readonly PrivilegeOffer[] s_offers = Enum.GetValues<PrivilegeOffer>();

    readonly IGlobalVariables? _variables = Resolver.Find<IGlobalVariables>();
    PrivilegesState _state = new();
    string _stored = "";
    (bool AutoRewards, bool HasClaimable, int DaysLeft, string Day) _last;
    double _recheckAt;

    /// <summary>Raised when anything shown on screen may have changed, including by the end of a day or month.</summary>
    public event Action? Changed;

    /// <summary>The local day as stored in claims.</summary>
    public static string Today
    {
        get
        {
            var (shared, date) = (Game.Shared<Shared>(), DateTimeProvider.Now.Date);
            if (shared.Day.Date != date) shared.Day = (date, null);
            return shared.Day.Text ??= date.ToString(DayFormat, CultureInfo.InvariantCulture);
        }
    }

    public bool HasAdFree => Owns(AdFree);

    public bool HasLifetimeGems => Owns(LifetimeGems);

    public DateTime MonthlyExpiresUtc => new(Math.Clamp(State.monthlyExpiresTicks, 0, DateTime.MaxValue.Ticks), DateTimeKind.Utc);

    public bool MonthlyActive => DateTimeProvider.UtcNow < MonthlyExpiresUtc;

    /// <summary>Days left of the monthly card. A day that has begun counts in full.</summary>
    public int MonthlyDaysLeft => Math.Max(0, (int)Math.Ceiling((MonthlyExpiresUtc - DateTimeProvider.UtcNow).TotalDays));

    /// <summary>Whether rewarded ads pay without being shown.</summary>
    public bool AutoRewards => HasAdFree || MonthlyActive;

    public bool NoForcedAds => AutoRewards;

    public bool HasClaimable
    {
        get
        {
            foreach (var offer in s_offers)
                if (CanClaim(offer)) return true;
            return false;
        }
    }

    /// <summary>
    /// The stored state. It is read again when the stored text changes, so that a month from another device is not overwritten.
    /// </summary>
    public PrivilegesState State
    {
        get
        {
            var stored = prefs.Get(StateKey) ?? "";
            if (stored != _stored) (_stored, _state) = (stored, Read(stored));
            return _state;
        }
    }

    (bool, bool, int, string) Shown => (AutoRewards, HasClaimable, MonthlyDaysLeft, Today);

    public static bool Owns(string productId) => Resolver.Find<IQZBillingProvider>()?.PurchasedNonConsumables.Contains(productId) ?? false;

    /// <summary>Whether the last claim was not today. An earlier date counts as a new day too.</summary>
    public static bool IsNewDay(string? lastClaim) => lastClaim != Today;

    public bool IsOwned(PrivilegeOffer offer) => offer switch
    {
        PrivilegeOffer.DailyGift => true,
        PrivilegeOffer.AdFree => HasAdFree,
        PrivilegeOffer.Monthly => MonthlyActive,
        _ => HasLifetimeGems,
    };

    public string LastClaim(PrivilegeOffer offer) => State.ClaimOf(offer);

    public void SetLastClaim(PrivilegeOffer offer, string day) => State.ClaimOf(offer) = day;

    public bool CanClaim(PrivilegeOffer offer) => IsOwned(offer) && IsNewDay(LastClaim(offer));

    /// <summary>What a claim gives besides its product: tickets, or keys for modes that are not open yet.</summary>
    public Dictionary<string, int> DailyExtras(PrivilegeOffer offer)
    {
        Dictionary<string, int> extras = [];
        if (offer == PrivilegeOffer.Monthly)
        {
            Add(TicketShopKind.Infinite, MonthlyInfiniteTickets, InfiniteTicketKeys);
            Add(TicketShopKind.Dungeon, MonthlyDungeonTickets, DungeonTicketKeys);
        }
        if (offer == PrivilegeOffer.LifetimeGems) Add(TicketShopKind.Duel, LifetimeDuelTickets, DuelTicketKeys);
        return extras;

        void Add(TicketShopKind kind, int tickets, int keysForOne)
        {
            var mode = TicketMode.Of(kind);
            if (mode.IsVisible()) extras[mode.TicketKey] = tickets;
            else extras[Keys] = extras.GetValueOrDefault(Keys) + tickets * keysForOne;
        }
    }

    /// <summary>
    /// Claims an offer's daily reward. The day, the extras and the product change before this returns, so they are stored together.
    /// </summary>
    /// <param name="callback">Receives the product's goods without the extras. Not called if there is nothing to claim.</param>
    public bool Claim(PrivilegeOffer offer, Action<BuyResult>? callback)
    {
        if (!CanClaim(offer)) return false;
        SetLastClaim(offer, Today);
        Save();
        foreach (var (code, amount) in DailyExtras(offer)) _variables?.For("vip").AddCurrency(code, amount, save: true);
        granter.GrantReward(RewardOf(offer), result =>
        {
            Events.Tell(callback, result);
            RaiseChanged();
        });
        RaiseChanged();
        return true;
    }

    /// <summary>Turns purchased months into time, added to a card that is still active or counted from now.</summary>
    public void ProcessPendingMonthly()
    {
        if (_variables?.GetCurrency(MonthlyToken) is not (> 0 and var months)) return;
        var from = Math.Max(MonthlyExpiresUtc.Ticks, DateTimeProvider.UtcNow.Ticks);
        State.monthlyExpiresTicks = (long)Int128.Min(from + (Int128)months * MonthlyDays * TimeSpan.TicksPerDay, DateTime.MaxValue.Ticks);
        Save();
        _variables.SubtractCurrency(MonthlyToken, months, save: true);
        Log.Info($"[Privileges] Monthly Card +{months}, active until {MonthlyExpiresUtc:o}");
        RaiseChanged();
    }

    public void DebugReset()
    {
        prefs.Set(StateKey, RecordJson.Write(new PrivilegesState()));
        RaiseChanged();
    }

    public void DebugResetClaims()
    {
        foreach (var offer in s_offers) SetLastClaim(offer, "");
        Save();
        RaiseChanged();
    }

    protected override void Wake()
    {
        Resolver.Find<IQZBillingProvider>()?.PurchasedNonConsumablesChanged += RaiseChanged;
        Resolver.Need<AbstractGEManager>().getUserDataManager().NewsApplied += RaiseChanged;
        _last = Shown;
    }

    protected override void Update()
    {
        // Checked in every frame, since a purchase raises no event for its currency.
        ProcessPendingMonthly();
        if (Time.UnscaledNow < _recheckAt) return;
        _recheckAt = Time.UnscaledNow + RecheckSeconds;
        if (Shown != _last) RaiseChanged();
    }

    static PrivilegesState Read(string stored)
    {
        try
        {
            return (stored == "" ? null : RecordJson.Read<PrivilegesState>(stored)) ?? new();
        }
        catch (FormatException e)
        {
            Log.Warning("[Privileges] state deserialization failed: " + e.Message);
            return new();
        }
    }

    void Save() => prefs.Set(StateKey, RecordJson.Write(State));

    void RaiseChanged()
    {
        _last = Shown;
        Events.Tell(Changed);
    }
}
