using Spindrift.Ads;

namespace Spindrift.Offers;

/// <summary>
/// The player's state of a special offer, stored with their progress. Times are in Unix seconds. A showing lasts for the offer's duration
/// or until everything is bought. If the offer has a cooldown, it follows, and then the next showing.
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
        CorrectTimes();
        if (CooldownEndedTimestamp > 0 && CooldownEndedTimestamp <= Now) TrySetNewCooldown();
        if (IsInCooldown) RetartCooldownTimer();
        else StartTimer();
    }

    /// <summary>Raised with the index of the product.</summary>
    public event Action<SpecialOfferUserData, int>? ProductBought;

    public event Action<SpecialOfferUserData>? OfferTimerStarted;

    /// <summary>Counts down the present showing. Popups and buttons share it.</summary>
    public ITimer timer { get; } = new NotScriptletTimer();

    /// <summary>Whether the document has changed and a newer instance has taken over.</summary>
    public bool IsRetired { get; private set; }

    public int BoughtProductsMask { get => Get(BOUGHT_PRODUCTS_MASK_KEY); private set => Set(BOUGHT_PRODUCTS_MASK_KEY, value); }

    /// <summary>When the present showing started; 0 before the first one.</summary>
    public int TimerStartedTimestamp => Get(TIMER_STARTED_TIMESTAMP_KEY);

    public int CooldownStartedTimestamp => Get(COOLDOWN_STARTED_TIMESTAMP_KEY);

    public int CooldownEndedTimestamp => Get(COOLDOWN_ENDED_TIMESTAMP_KEY);

    /// <summary>When the popup was last opened, in UTC; the Unix epoch if never.</summary>
    public DateTime LastOpenedTime => TimeUtils.UnixTimeStamp2DateTime(Get(LAST_OPENED_TIMESTAMP_KEY));

    /// <summary>The products that the player got from their segment.</summary>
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

    /// <summary>Whether the offer may be shown now. A cooldown is not considered: see <see cref="IsInCooldown"/>.</summary>
    public bool IsAvailable => AdAudience.Levels.GetUserLevel() is var level && level >= offerModel.requiredLevel
        && (offerModel.untilLevel == 0 || level <= offerModel.untilLevel) && IsCurrentDateValid && !IsEverythingBought
        && !(offerModel.onlyForNotPurchaser && IsPurchaser) && PopupManager.Instance?.IsPopupExist(offerModel.popupName) == true
        && (TimerStartedTimestamp == 0 || RemainingTime > 0);

    public bool IsCurrentDateValid => DateTimeProvider.Now < offerModel.endDateTime
        && (TimerStartedTimestamp > 0 ? Now >= TimerStartedTimestamp : DateTimeProvider.Now >= offerModel.startDateTime);

    public bool IsInCooldown => CooldownStartedTimestamp <= Now && Now < CooldownEndedTimestamp;

    /// <summary>Seconds left of the showing, or its full duration before the first one. It never lasts beyond the offer's end.</summary>
    public int RemainingTime
    {
        get
        {
            long start = Now < CooldownStartedTimestamp ? CooldownStartedTimestamp - offerModel.durationSeconds : TimerStartedTimestamp;
            var end = (long)(DateTimeProvider.ToUniversal(offerModel.endDateTime) - TimeUtils.UnixEpochDateTime).TotalSeconds;
            return int.CreateSaturating(Math.Min((start > 0 ? start : Now) + offerModel.durationSeconds, end) - Now);
        }
    }

    /// <summary>Whether nothing is left to buy. This is also true for an offer without products.</summary>
    public bool IsEverythingBought => CurrentProductIndex < 0;

    /// <summary>Index of the first product that was not bought, or -1.</summary>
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

    /// <summary>Whether there are products and all are bought. An offer with segments has none until the lobby has chosen them.</summary>
    bool IsSoldOut => offerModel.productNames.Count > 0 && IsEverythingBought;

    public bool IsProductBought(int productIndex) => (BoughtProductsMask & 1 << productIndex) != 0;

    public void SetLastOpenTime() => Set(LAST_OPENED_TIMESTAMP_KEY, Now);

    /// <summary>Starts a showing.</summary>
    public void MarkTimerAsStarted()
    {
        if (offerModel.cooldown > 0 && TimerStartedTimestamp == 0 && Now >= CooldownEndedTimestamp)
            PlanCooldown((long)Now + offerModel.durationSeconds);
        Set(TIMER_STARTED_TIMESTAMP_KEY, Now);
        StartTimer();
        Events.Tell(OfferTimerStarted, this);
    }

    /// <summary>Marks a product as bought in the present showing. After its end, a late payment must not use up the next one.</summary>
    public void MarkProductAsBought(int productIndex)
    {
        if (!IsInCooldown) BoughtProductsMask |= 1 << productIndex;
        if (IsEverythingBought)
        {
            TrySetNewCooldown();
            StopTimer();
        }
        Events.Tell(ProductBought, this, productIndex);
    }

    /// <summary>Starts the countdown for the rest of the showing, if one has begun.</summary>
    public void StartTimer()
    {
        if (TimerStartedTimestamp <= 0 || IsSoldOut || IsInCooldown || RemainingTime <= 0) return;
        offerModel.IsActive = true;
        // After the device has slept, the timer of the last showing may still be waiting for its tick.
        if (timer.TimeToStop <= 0) timer.BeginCount(RemainingTime);
    }

    /// <summary>Ends the countdown with a time-out, which closes the offer's popups and hides its button.</summary>
    public void StopTimer() => timer.EndCountWithTimeout();

    /// <summary>
    /// Moves on in the cycle if it is time: starts the cooldown when all is bought, or the next showing when the cooldown is over.
    /// </summary>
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

    /// <summary>Adapts the countdowns if another device has bought a product or started the next showing.</summary>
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

    /// <summary>Starts no more showings. One that is in progress continues to its end.</summary>
    internal void Retire()
    {
        IsRetired = true;
        cooldownEndTimer.EndCount();
    }

    /// <summary>Lets a showing or a cooldown that began while the clock was ahead begin now.</summary>
    void CorrectTimes()
    {
        if (Get(LAST_OPENED_TIMESTAMP_KEY) is var opened && StoredTime.Start(opened) != opened) SetLastOpenTime();
        var (started, longest) = (TimerStartedTimestamp, (long)offerModel.durationSeconds + offerModel.cooldown);
        if (StoredTime.Start(started) == started && CooldownEndedTimestamp - (long)Now <= longest) return;
        var isSoldOut = CooldownStartedTimestamp < (long)started + offerModel.durationSeconds;
        Set(TIMER_STARTED_TIMESTAMP_KEY, Now);
        if (offerModel.cooldown > 0) PlanCooldown(isSoldOut ? Now : (long)Now + offerModel.durationSeconds);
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
