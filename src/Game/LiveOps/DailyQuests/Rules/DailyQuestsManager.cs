using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>
/// Manages the daily quests and chests, the login calendar and the free pickup. A claim and its goods change within one call, so they are
/// stored together. Progress below a target is stored when the run ends or the player leaves.
/// </summary>
public sealed partial class DailyQuestsManager
{
    public const string ParametersType = "daily_quests";

    public const string STATE_PREFS_KEY = "dq_state", UnreadableStatePrefsKey = "dq_state_unreadable",
        ShownCyclePrefsKey = "dq_unlocked_shown_cycle", RedDotUnlockedPrefsKey = "dq_reddot_unlocked_cycle",
        UnlockedPopupEverShownPrefsKey = "dq_unlocked_popup_ever_shown";

    readonly ServerJsonParameters serverParameters;
    readonly PersistentPrefsManager prefsManager;
    readonly IDailyRewardGranter rewardGranter;
    readonly DailyQuestGoalRegistry goalRegistry = new();

    /// <summary>Checks by the name of an availability rule. A rule without a check counts as met.</summary>
    readonly Dictionary<string, Func<bool>> availabilityChecks = [];

    readonly Dictionary<string, AbstractDailyQuestGoal?> activeGoals = [];
    DailyQuestPlayerState playerState = new();
    bool hasUnsavedProgress;

    /// <summary>The record's text as last read or written here.</summary>
    string _storedText = "";

    public DailyQuestsManager(
        ServerJsonParametersManager serverParameters, PersistentPrefsManager prefsManager, IDailyRewardGranter rewardGranter)
        : this(serverParameters[ParametersType], prefsManager, rewardGranter) { }

    public DailyQuestsManager(ServerJsonParameters document, PersistentPrefsManager prefsManager, IDailyRewardGranter rewardGranter)
    {
        (serverParameters, this.prefsManager, this.rewardGranter) = (document, prefsManager, rewardGranter);
        document.ChangedEvent += OnServerParametersChanged;
    }

    /// <summary>Raised with the id of the quest's template.</summary>
    public event Action<string>? OnQuestProgressChanged, OnQuestStateChanged;

    public event Action? OnDayStateChanged, OnRedDotChanged, OnLoginCalendarStateChanged, OnDailyPickupStateChanged, OnConfigChanged;

    /// <summary>Whether the manager has loaded. Before that there is no current day, and nothing can be claimed.</summary>
    public bool IsLoaded { get; private set; }

    public DailyQuestsConfig Config { get; private set; } = new(GameParametersCollection.empty);

    public DateTime Now => DateTimeProvider.Now;

    /// <summary>Whether the game was started by a quest reminder and the lobby has yet to open the quests.</summary>
    public bool PendingOpenFromNotification { get; set; }

    /// <summary>Whether the quests were announced in this week of the calendar.</summary>
    public bool TutorialShownNewCyclePopup
    {
        get => Flag(ShownCyclePrefsKey);
        set
        {
            SetFlag(ShownCyclePrefsKey, value);
            if (value) Events.Tell(OnConfigChanged);
        }
    }

    public bool RedDotUnlockedForCycle { get => Flag(RedDotUnlockedPrefsKey); set => SetFlag(RedDotUnlockedPrefsKey, value); }

    /// <summary>Whether the player has been introduced to the quests. Before that there are no marks and no reminders.</summary>
    public bool UnlockedPopupEverShown
    {
        get
        {
            if (Flag(UnlockedPopupEverShownPrefsKey)) return true;
            if (!TutorialShownNewCyclePopup && !RedDotUnlockedForCycle && playerState.loginCalendar.lastClaimedAtUtc == "") return false;
            SetFlag(UnlockedPopupEverShownPrefsKey, true);
            return true;
        }
        set
        {
            SetFlag(UnlockedPopupEverShownPrefsKey, value);
            Events.Tell(OnRedDotChanged);
        }
    }

    DailyQuestDayState? Day => playerState.currentDay;

    DailyQuestInstance[] Quests => Day?.quests ?? [];

    public IEnumerator LoadAsync()
    {
        while (!serverParameters.IsLoaded) yield return null;
        (Config, IsLoaded) = (new(serverParameters.Data), true);
        CheckDayReset();
    }

    /// <summary>The current day's quests. Begins a new day first if one is due.</summary>
    public DailyQuestDayState? GetCurrentDayState()
    {
        CheckDayReset();
        return Day;
    }

    public DailyQuestInstance? GetQuestInstance(string templateId) => Array.Find(Quests, quest => quest.templateId == templateId);

    public void RegisterGoalFactory(string templateId, Func<DailyQuestTemplateData, AbstractDailyQuestGoal> factory)
    {
        goalRegistry.Register(templateId, factory);
        if (GetQuestInstance(templateId) is { } quest) MakeGoal(quest);
    }

    public void RegisterAvailabilityRule(string ruleName, Func<bool> check) => availabilityChecks[ruleName] = check;

    /// <summary>Passes an event to the active quests. Called several times for every hit of the ball, so it must not allocate.</summary>
    public void ProcessEvent(in DailyQuestEvent questEvent)
    {
        if (!Config.DailyQuestsEnabled) return;
        CheckDayReset();
        var hasCompleted = false;
        foreach (var quest in Quests)
        {
            if (quest.state != DailyQuestState.Active) continue;
            if (!activeGoals.TryGetValue(quest.templateId, out var goal) || goal?.Evaluate(questEvent) is not (> 0 and var delta)) continue;
            if (Advance(quest, delta))
            {
                DailyQuestTelemetry.TrackQuestCompleted(quest.templateId, QuestTime.SecondsSince(quest.assignedAtUtc));
                hasCompleted = true;
            }
            else
            {
                DailyQuestTelemetry.TrackQuestProgress(quest.templateId, quest.currentValue, quest.targetValue, questEvent.EventType);
            }
        }
        if (hasCompleted) SaveState();
    }

    public void NotifyRunStarted(string runId)
    {
        foreach (var goal in activeGoals.Values) goal?.OnRunStarted(runId);
    }

    public void NotifyRunFinished(string runId, bool success)
    {
        foreach (var goal in activeGoals.Values) goal?.OnRunFinished(runId, success);
    }

    public void FlushPendingState()
    {
        ReadState();
        if (hasUnsavedProgress) SaveState();
    }

    /// <summary>Replaces a quest without a cooldown and without using up a reroll.</summary>
    public bool DebugReplaceQuest(string oldTemplateId, string newTemplateId)
    {
        if (GetQuestInstance(oldTemplateId) is not { } quest || Config.Template(newTemplateId) is not { } template) return false;
        Replace(quest, template);
        SaveAndTell(OnDayStateChanged, OnRedDotChanged);
        return true;
    }

    public void DebugAddQuestProgress(string templateId, int amount)
    {
        if (GetQuestInstance(templateId) is not { state: DailyQuestState.Active } quest) return;
        Advance(quest, amount);
        SaveState();
    }

    /// <summary>Adds progress; returns true if that completes the quest.</summary>
    bool Advance(DailyQuestInstance quest, int delta)
    {
        quest.currentValue = (int)Math.Max(0, Math.Min((long)quest.currentValue + delta, quest.targetValue));
        hasUnsavedProgress = true;
        if (quest.currentValue < quest.targetValue)
        {
            Events.Tell(OnQuestProgressChanged, quest.templateId);
            return false;
        }
        quest.state = DailyQuestState.ReadyToClaim;
        Events.Tell(OnQuestStateChanged, quest.templateId);
        Events.Tell(OnRedDotChanged);
        return true;
    }

    void OnServerParametersChanged()
    {
        if (!serverParameters.IsLoaded) return;
        Config = new(serverParameters.Data);
        Events.Tell(OnConfigChanged);
    }

    /// <summary>
    /// Reads the record again if its text has changed, so that what was claimed on another device cannot be claimed again.
    /// </summary>
    void ReadState()
    {
        if (!IsLoaded || prefsManager.Get(STATE_PREFS_KEY) is not { } text || text == _storedText) return;
        var (played, today) = (hasUnsavedProgress ? Day : null, _date);
        (_storedText, playerState) = (text, Parse(text));
        if (Day is null) hasUnsavedProgress = false;
        else if (played != null) playerState.currentDay = DailyQuestsJoin.Join(Day, played, DateTimeProvider.UtcNow);
        // After quests were claimed on two devices, each has counted only its own points.
        if (Day is { } day) day.claimedDailyPoints = Math.Max(day.claimedDailyPoints, day.quests.Sum(PointsOf));
        if (!QuestTime.TryParseDay(Day?.dayId, out _date)) _date = DateTime.MinValue;
        _lastLogin = QuestTime.ParseUtc(playerState.loginCalendar.lastClaimedAtUtc);
        _lastPickup = QuestTime.ParseUtc(playerState.dailyPickup.lastClaimedAtUtc);
        var goals = activeGoals.ToArray();
        RefreshActiveGoals();
        // Keep existing goals: some add up amounts of a run that may be under way.
        foreach (var (id, goal) in goals)
            if (today == _date && activeGoals.ContainsKey(id)) activeGoals[id] = goal;
        Events.Tell(OnDayStateChanged + OnLoginCalendarStateChanged + OnDailyPickupStateChanged + OnRedDotChanged);

        int PointsOf(DailyQuestInstance quest) =>
            quest.state == DailyQuestState.Claimed ? Config.Template(quest.templateId)?.DailyPoints ?? 0 : 0;
    }

    DailyQuestPlayerState Parse(string text)
    {
        try
        {
            return Repaired((text == "" ? null : RecordJson.Read<DailyQuestPlayerState>(text)) ?? new());
        }
        catch (FormatException)
        {
            Log.Warning("[DailyQuestsManager] State deserialization failed, starting fresh.");
            prefsManager.Set(UnreadableStatePrefsKey, text);
            return new();
        }
    }

    internal static DailyQuestPlayerState Repaired(DailyQuestPlayerState state)
    {
        var calendar = state.loginCalendar ??= new();
        if (calendar.cycleDay is < 1 or > LoginCalendarState.Days) calendar.cycleDay = 1;
        calendar.lastClaimedAtUtc = QuestTime.Claim(calendar.lastClaimedAtUtc);
        state.dailyPickup ??= new();
        state.dailyPickup.lastClaimedAtUtc = QuestTime.Claim(state.dailyPickup.lastClaimedAtUtc);
        state.cooldowns = Array.FindAll(state.cooldowns ?? [], static cooldown => cooldown != null);
        if (state.currentDay is not { } day) return state;
        day.quests = Array.FindAll(day.quests ?? [], static quest => quest?.templateId != null);
        day.claimedThresholds ??= [];
        return state;
    }

    void SaveState()
    {
        hasUnsavedProgress = false;
        prefsManager.Set(STATE_PREFS_KEY, _storedText = RecordJson.Write(playerState));
    }

    void SaveAndTell(Action? first, Action? second = null)
    {
        SaveState();
        Events.Tell(first);
        Events.Tell(second);
    }

    bool Flag(string key) => prefsManager.GetInt(key, 0) == 1;

    void SetFlag(string key, bool isSet) => prefsManager.SetInt(key, isSet ? 1 : 0);
}
