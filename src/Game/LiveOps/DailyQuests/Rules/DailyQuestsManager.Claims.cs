namespace Spindrift.LiveOps;

// Everything that grants rewards. A claim that returns false has changed nothing, even if its goods could not be granted. Callbacks are
// called after the claim is recorded and its events are raised.
public sealed partial class DailyQuestsManager
{
    /// <summary>Times of the last claims, cached so that the record is not parsed for every query.</summary>
    DateTime _lastLogin, _lastPickup;

    public bool HasClaimableThreshold => Config.Thresholds.Any(chest => IsThresholdClaimable(chest.Id));

    public bool IsLoginCalendarAvailable => IsLoaded && Config.LoginCalendarEnabled && NextReset.Midnight.IsDue(_lastLogin);

    public bool IsDailyPickupAvailable => IsLoaded && Config.DailyPickupEnabled && NextReset.Midnight.IsDue(_lastPickup);

    public double SecondsUntilLoginDay => NextReset.Midnight.SecondsUntilDue(_lastLogin);

    public double SecondsUntilPickup => NextReset.Midnight.SecondsUntilDue(_lastPickup);

    public bool HasQuestOrChestRedDot => UnlockedPopupEverShown && (HasQuestToClaim || HasClaimableThreshold);

    public bool HasQuestOrLoginCalendarRedDot => UnlockedPopupEverShown && (HasQuestToClaim || IsLoginCalendarAvailable);

    bool HasQuestToClaim => Array.Exists(Quests, static quest => quest.state == DailyQuestState.ReadyToClaim);

    /// <summary>Reported with a chest's claim; it does not change the reward.</summary>
    float StreakMultiplier
    {
        get
        {
            var streak = playerState.loginCalendar.streakDays;
            var band = Config.StreakMultipliers.FirstOrDefault(band => band.MinStreak <= streak && streak <= band.MaxStreak);
            return Config.StreakMultiplierEnabled && band != null ? band.Multiplier : 1;
        }
    }

    public LoginCalendarState? GetLoginCalendarState() => IsLoaded ? playerState.loginCalendar : null;

    public bool IsThresholdClaimed(int thresholdId) => Day != null && Array.IndexOf(Day.claimedThresholds, thresholdId) >= 0;

    /// <summary>Whether a chest can be claimed. Never on a day without points.</summary>
    public bool IsThresholdClaimable(int thresholdId) => IsThresholdClaimable(thresholdId, Day?.claimedDailyPoints ?? 0);

    /// <summary>
    /// Whether a chest could be claimed with the given points. The bar passes those it shows, since new points may still be flying to it.
    /// </summary>
    internal bool IsThresholdClaimable(int thresholdId, int points) =>
        Day is { totalDailyPoints: > 0 } day && Config.Threshold(thresholdId) is { } chest && !IsThresholdClaimed(thresholdId)
        && points >= MathF.Round(chest.Fraction * day.totalDailyPoints, MidpointRounding.ToEven);

    /// <summary>Claims a completed quest. If its grade has no product, it only gives points, and the callback is not called.</summary>
    public bool ClaimQuestReward(string templateId, Action<BuyResult>? callback = null)
    {
        if (!MayClaim() || GetQuestInstance(templateId) is not { state: DailyQuestState.ReadyToClaim } quest) return false;
        if (Config.Template(templateId) is not { } template) return false;
        var (day, product) = (Day!, ProductOf(template));
        if (product != null) return Claim(product, 1, callback, _ => Record());
        Record();
        return true;

        void Record()
        {
            (quest.state, quest.rewardClaimed) = (DailyQuestState.Claimed, true);
            day.claimedDailyPoints += template.DailyPoints;
            SaveState();
            Events.Tell(OnQuestStateChanged, templateId);
            Events.Tell(OnDayStateChanged + OnRedDotChanged);
            DailyQuestTelemetry.TrackQuestClaimed(templateId, product, template.DailyPoints);
            if (Array.TrueForAll(day.quests, static other => other.state == DailyQuestState.Claimed))
                DailyQuestTelemetry.TrackDailyFullClear(day.dayId, QuestTime.SecondsSince(day.generatedAtUtc));
        }
    }

    public bool ClaimThreshold(int thresholdId, Action<BuyResult>? callback = null)
    {
        if (!MayClaim() || !IsThresholdClaimable(thresholdId)) return false;
        var (day, product) = (Day!, Config.Threshold(thresholdId)!.ProductName);
        return Claim(product, 1, callback, _ =>
        {
            day.claimedThresholds = [.. day.claimedThresholds, thresholdId];
            SaveAndTell(OnDayStateChanged, OnRedDotChanged);
            DailyQuestTelemetry.TrackDailyPointsThresholdClaimed(thresholdId, product, StreakMultiplier);
        });
    }

    /// <summary>Claims the day's gift. A missed day ends the streak, but the calendar continues where it was.</summary>
    public bool ClaimLoginCalendar(Action<BuyResult>? callback = null)
    {
        if (!MayClaim() || !IsLoginCalendarAvailable) return false;
        var calendar = playerState.loginCalendar;
        return Config.CalendarDay(calendar.cycleDay) is { } gift && Claim(gift.ProductName, 1, callback, _ =>
        {
            if (_lastLogin != DateTime.MinValue && _lastLogin.Date < Now.Date.AddDays(-1))
            {
                DailyQuestTelemetry.TrackLoginStreakBroken(calendar.streakDays);
                calendar.streakDays = 0;
            }
            calendar.lastClaimedAtUtc = QuestTime.Instant(_lastLogin = Now);
            calendar.streakDays++;
            calendar.cycleDay = gift.Day % LoginCalendarState.Days + 1;
            if (calendar.cycleDay == 1) RedDotUnlockedForCycle = false;
            SaveAndTell(OnLoginCalendarStateChanged, OnRedDotChanged);
            Resolver.Find<IEventBus>()?.Send(GameplayEvents.LoginDayClaimed);
            DailyQuestTelemetry.TrackLoginDayClaimed(gift.Day, gift.ProductName, calendar.streakDays);
        });
    }

    public bool ClaimDailyPickup(bool doubledByAd, Action<BuyResult>? callback = null) =>
        MayClaim() && IsDailyPickupAvailable && Claim(Config.DailyPickupProduct, doubledByAd ? 2 : 1, callback, result =>
        {
            playerState.dailyPickup.lastClaimedAtUtc = QuestTime.Instant(_lastPickup = Now);
            SaveAndTell(OnDailyPickupStateChanged, OnRedDotChanged);
            var amount = result.affectedResources?.Values.Sum(static amount => (long)amount) ?? 0;
            DailyQuestTelemetry.TrackFreePickupClaimed(doubledByAd, int.CreateSaturating(amount));
        });

    bool MayClaim()
    {
        if (_isGranting) return false;
        ReadState();
        return IsLoaded;
    }

    string? ProductOf(DailyQuestTemplateData? template) =>
        template != null && Config.RewardsByGrade.GetValueOrDefault(template.RewardGrade) is { Length: > 0 } product ? product : null;

    bool Claim(string product, int scale, Action<BuyResult>? callback, Action<BuyResult> record)
    {
        var result = Grant(product, scale);
        if (result.success) record(result);
        Events.Tell(callback, result);
        return result.success;
    }

    BuyResult Grant(string product, int scale = 1)
    {
        var result = new BuyResult(false, null);
        _isGranting = true;
        try
        {
            rewardGranter.GrantScaledReward(product, scale, answer => result = answer);
        }
        finally
        {
            _isGranting = false;
        }
        return result;
    }
}
