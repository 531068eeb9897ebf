using Spindrift.Ads;

namespace Spindrift.Offers;

/// <summary>
/// What the player has had to do with an offer, in Unix seconds; it travels with their progress. A showing lasts the offer's duration
/// or until all is bought. If the offer has a cooldown, that follows, and then the next showing.
/// </summary>
public sealed class SpecialOfferUserData
{
    public const string BOUGHT_PRODUCTS_MASK_KEY = "BoughtMask", TIMER_STARTED_TIMESTAMP_KEY = "TimerStarted",
        COOLDOWN_STARTED_TIMESTAMP_KEY = "CooldownStarted", COOLDOWN_ENDED_TIMESTAMP_KEY = "CooldownEnded",
        LAST_OPENED_TIMESTAMP_KEY = "LastOpened", PRODUCTS_NAME_KEY = "ProductsName";

    readonly SpecialOfferModel offerModel;
    (int, int, int, int) _followed;
    readonly NotScriptletTimer cooldownEndTimer = new();

    public SpecialOfferUserData(SpecialOfferModel offerModel)
    {
        this.offerModel = offerModel;
        timer.TimeOutEvent += OnShowingEnded;
        cooldownEndTimer.TimeOutEvent += TrySetNewCooldown;
        if (CooldownEndedTimestamp > 0 && CooldownEndedTimestamp <= Now) TrySetNewCooldown();
        if (IsInCooldown) RetartCooldownTimer();
        else StartTimer();
    }

    /// <summary>With the product's index.</summary>
    public event Action<SpecialOfferUserData, int>? ProductBought;

    public event Action<SpecialOfferUserData>? OfferTimerStarted;

    /// <summary>Of the showing; popups and buttons share it.</summary>
    public ITimer timer { get; } = new NotScriptletTimer();

    /// <summary>The document has changed, and a new record does the counting.</summary>
    public bool IsRetired { get; private set; }

    public int BoughtProductsMask { get => Get(BOUGHT_PRODUCTS_MASK_KEY); private set => Set(BOUGHT_PRODUCTS_MASK_KEY, value); }

    /// <summary>0 before the first showing.</summary>
    public int TimerStartedTimestamp => Get(TIMER_STARTED_TIMESTAMP_KEY);

    public int CooldownStartedTimestamp => Get(COOLDOWN_STARTED_TIMESTAMP_KEY);

    public int CooldownEndedTimestamp => Get(COOLDOWN_ENDED_TIMESTAMP_KEY);

    /// <summary>In UTC; the Unix epoch for one that was never opened.</summary>
    public DateTime LastOpenedTime => TimeUtils.UnixTimeStamp2DateTime(Get(LAST_OPENED_TIMESTAMP_KEY));

    /// <summary>What its segment has given this player.</summary>
    public IReadOnlyList<ProductPair> ProductsName
    {
        get =>
        [
            .. from pair in (Prefs.Get(offerModel.name + PRODUCTS_NAME_KEY) ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries)
               let names = pair.Split(',')
               select new ProductPair(names[0], names.ElementAtOrDefault(1) ?? ""),
        ];
        set => Prefs.Set(
            offerModel.name + PRODUCTS_NAME_KEY, string.Join(';', value.Select(static pair => $"{pair.Product},{pair.FullPriceProduct}")));
    }

    /// <summary>It may be shown now, unless it <see cref="IsInCooldown"/>.</summary>
    public bool IsAvailable => AdAudience.Levels.GetUserLevel() is var level && level >= offerModel.requiredLevel
        && (offerModel.untilLevel == 0 || level <= offerModel.untilLevel) && IsCurrentDateValid && !IsEverythingBought
        && !(offerModel.onlyForNotPurchaser && IsPurchaser) && PopupManager.Instance?.IsPopupExist(offerModel.popupName) == true
        && (TimerStartedTimestamp == 0 || RemainingTime > 0);

    public bool IsCurrentDateValid => DateTimeProvider.Now < offerModel.endDateTime
        && (TimerStartedTimestamp > 0 ? Now >= TimerStartedTimestamp : DateTimeProvider.Now >= offerModel.startDateTime);

    public bool IsInCooldown => CooldownStartedTimestamp <= Now && Now < CooldownEndedTimestamp;

    /// <summary>Seconds of the showing, never beyond the offer's end. Before the first showing, all of them.</summary>
    public int RemainingTime
    {
        get
        {
            long start = Now < CooldownStartedTimestamp ? CooldownStartedTimestamp - offerModel.durationSeconds : TimerStartedTimestamp;
            var end = (long)(DateTimeProvider.ToUniversal(offerModel.endDateTime) - TimeUtils.UnixEpochDateTime).TotalSeconds;
            return int.CreateSaturating(Math.Min((start > 0 ? start : Now) + offerModel.durationSeconds, end) - Now);
        }
    }

    /// <summary>Also of an offer without products.</summary>
    public bool IsEverythingBought => CurrentProductIndex < 0;

    /// <summary>The first that is not bought, or -1.</summary>
    public int CurrentProductIndex
    {
        get
        {
            for (var i = 0; i < offerModel.productNames.Count; i++)
                if (!IsProductBought(i)) return i;
            return -1;
        }
    }

    public bool IsPurchaser => AdAudience.Profile.IsPurchaser;

    static PersistentPrefsManager Prefs => Resolver.Need<PersistentPrefsManager>();

    static int Now => TimeUtils.GetUnixTimeStamp();

    /// <summary>An offer of segments has no products until the lobby has chosen them, and is not sold out for that.</summary>
    bool IsSoldOut => offerModel.productNames.Count > 0 && IsEverythingBought;

    public bool IsProductBought(int productIndex) => (BoughtProductsMask & 1 << productIndex) != 0;

    public void SetLastOpenTime() => Set(LAST_OPENED_TIMESTAMP_KEY, Now);

    /// <summary>Begins a showing.</summary>
    public void MarkTimerAsStarted()
    {
        if (offerModel.cooldown > 0 && TimerStartedTimestamp == 0 && Now >= CooldownEndedTimestamp)
            PlanCooldown((long)Now + offerModel.durationSeconds);
        Set(TIMER_STARTED_TIMESTAMP_KEY, Now);
        StartTimer();
        Events.Tell(OfferTimerStarted, this);
    }

    public void MarkProductAsBought(int productIndex)
    {
        BoughtProductsMask |= 1 << productIndex;
        if (IsEverythingBought)
        {
            TrySetNewCooldown();
            StopTimer();
        }
        Events.Tell(ProductBought, this, productIndex);
    }

    /// <summary>Counts what is left of the showing, if one has begun.</summary>
    public void StartTimer()
    {
        if (TimerStartedTimestamp <= 0 || IsSoldOut || IsInCooldown || RemainingTime <= 0) return;
        offerModel.IsActive = true;
        // After a long sleep the last showing's count may still be waiting for its tick.
        if (timer.TimeToStop <= 0) timer.BeginCount(RemainingTime);
    }

    /// <summary>With a time-out, which closes its popups and hides its button.</summary>
    public void StopTimer() => timer.EndCountWithTimeout();

    /// <summary>Takes the step of the cycle that is due: into the cooldown when all is bought, out of it when it is over.</summary>
    public void TrySetNewCooldown(ITimer? ended = null)
    {
        if (offerModel.cooldown < 1) return;
        if (IsInCooldown) RetartCooldownTimer();
        else if (IsSoldOut)
        {
            BoughtProductsMask = 0;
            PlanCooldown(Now);
        }
        else if (Now >= CooldownEndedTimestamp)
        {
            BoughtProductsMask = 0;
            PlanCooldown((long)Now + offerModel.durationSeconds);
            if (!IsInCooldown) MarkTimerAsStarted();
        }
    }

    public void RetartCooldownTimer()
    {
        if (!IsRetired) cooldownEndTimer.BeginCount(CooldownEndedTimestamp - Now);
    }

    /// <summary>Another device may have bought of it, or have begun the next showing.</summary>
    internal void FollowOtherDevice()
    {
        var stored = (BoughtProductsMask, TimerStartedTimestamp, CooldownStartedTimestamp, CooldownEndedTimestamp);
        if (stored == _followed) return;
        _followed = stored;
        if (IsSoldOut || IsInCooldown || RemainingTime <= 0)
        {
            if (timer.IsActive) StopTimer();
            else if (IsInCooldown) RetartCooldownTimer();
        }
        else if (timer.IsActive)
        {
            timer.BeginCount(RemainingTime);
        }
        else
        {
            StartTimer();
        }
    }

    /// <summary>It begins no more showings. What is open of it counts down to its end.</summary>
    internal void Retire()
    {
        IsRetired = true;
        cooldownEndTimer.EndCount();
    }

    void OnShowingEnded(ITimer ended)
    {
        offerModel.IsActive = false;
        if (!IsRetired && TimerStartedTimestamp > 0) TrySetNewCooldown();
    }

    void PlanCooldown(long start)
    {
        Set(COOLDOWN_STARTED_TIMESTAMP_KEY, int.CreateSaturating(start));
        Set(COOLDOWN_ENDED_TIMESTAMP_KEY, int.CreateSaturating(start + offerModel.cooldown));
        RetartCooldownTimer();
    }

    int Get(string key) => Prefs.GetInt(offerModel.name + key, 0);

    void Set(string key, int value) => Prefs.SetInt(offerModel.name + key, value);
}
