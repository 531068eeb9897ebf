using Spindrift.Engagement;

namespace Spindrift.LiveOps;

public interface IGetTutorialInfo
{
    bool IsTutorialShowed(string name);

    void SetTutorialShowedValue(string name, bool value);
}

/// <summary>
/// A recurring event that runs for a limited time. The manager starts and ends its runs; the event handles everything between. It outlives
/// scenes, and its object's name is the key of its parameters and stored data.
/// </summary>
public abstract partial class BaseSinglePlayerEvent : Component, IGetTutorialInfo, IProgressBarObservable, IApplyModificationsPreprocessor
{
    public const string ProgressChangedEvent = "SinglePlayerEventProgressChanged", WinEvent = "SinglePlayerEventWin";

    /// <summary>The event runs only for players above this level.</summary>
    public int levelShowFrom;

    /// <summary>A quest that must be over before the event runs; empty for none.</summary>
    public string questShowFrom = "";

    public int levelsTillEnd;

    public string[] requiredBundleNames = [];

    /// <summary>Reminders of the event. Delays count from its next start; negative ones count back from a day after it.</summary>
    public IPushNotification[] PushNotifications = [];

    public BaseSinglePlayerEventGroup? eventGroup;

    /// <summary>The end of the run in local time.</summary>
    protected DateTime endDateTime;

    /// <summary>After a run that ends with at least this progress, the event does not run again.</summary>
    int lastLevelsProgressThreshold = int.MaxValue;

    bool _isPreprocessor;

    /// <summary>The <see cref="SequenceNumber"/> of the run active on this device.</summary>
    int _run;

    /// <summary>Raised when the run's bundles are loaded and its timer has started.</summary>
    public event Action<BaseSinglePlayerEvent>? OnActivate;

    public event Action<BaseSinglePlayerEvent>? OnDeactivate;

    /// <summary>True during <see cref="OnDeactivate"/> if another device has ended the run and handled its rewards.</summary>
    public bool HasEndedElsewhere { get; private set; }

    /// <summary>Raised when the run is over and the manager should deactivate the event.</summary>
    public event Action<BaseSinglePlayerEvent>? ReadyToDeactivate;

    public event Action? SomethingChangedEvent;

    public virtual string Name => Object.Name;

    public virtual bool IsActive { get; set; }

    public bool IsReallyActivated { get; set; }

    /// <summary>Whether the run is over for this player.</summary>
    public bool IsFinished
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            SomethingChangedInvoke();
        }
    }

    /// <summary>The prize reported at the end of the run.</summary>
    public virtual int Prize { get; set; }

    public ITimer Timer { get; set; } = new NotScriptletTimer();

    public int LevelShowFrom { get => levelShowFrom; set => levelShowFrom = value; }

    public IReadOnlyList<string> RequiredBundles => requiredBundleNames;

    public virtual bool IsReadyToActivate
    {
        get
        {
            if (prefsManager is null || IsReallyActivated) return false;
            IsFinished = LastLevelsProgress >= lastLevelsProgressThreshold;
            return UserLevel > levelShowFrom && !IsFinished && IsQuestOver && Array.TrueForAll(requiredBundleNames, IsStored);
        }
    }

    protected AbstractGEManager geManager { get; private set; } = null!;

    protected int UserLevel => Resolver.Need<ILevelManager>().GetUserLevel();

    bool IsQuestOver =>
        questShowFrom == "" || Resolver.Find<IDialoguesModule>()?.GetQuestState(questShowFrom) >= QuestState.ReadyToBeAbandoned;

    /// <summary>Called once, when the player's data is loaded.</summary>
    public virtual void Init()
    {
        (geManager, prefsManager) = (Resolver.Need<AbstractGEManager>(), Resolver.Need<PersistentPrefsManager>());
        if (CommonAssetBundleManager.Instance is { } bundles)
            requiredBundleNames = Array.ConvertAll(requiredBundleNames, bundles.VariantedName);
        if (Resolver.Find<LocalNotificationController>() is { } reminders)
            PushNotifications = Array.ConvertAll(PushNotifications, reminders.AddNotification);

        var parameters = GetParameters();
        levelShowFrom = parameters.GetInt("levelShowFrom", levelShowFrom);
        questShowFrom = parameters.GetString("questShowFrom", questShowFrom);
        levelsTillEnd = parameters.GetInt("levelsTillEnd", levelsTillEnd);
        lastLevelsProgressThreshold = parameters.GetInt("levelsThreshold", int.MaxValue);
        startEventPopupName = parameters.GetString("startPopup", startEventPopupName);
        loseEventPopupName = parameters.GetString("losePopup", loseEventPopupName);
    }

    public virtual GameParametersCollection GetParameters() => Resolver.Need<GameParameters>().Data[Name];

    /// <summary>Resumes the stored run, or starts a new one if there is none or it is unreadable.</summary>
    public void Activate(DateTime endDateTime)
    {
        DebugConsole.Log($"SPELog TryActivate eventName = {Name} endDateTime {endDateTime:s}");
        this.endDateTime = endDateTime;
        if ((LevelsProgress == NoRun || !LoadEventProgress()) && !StartAnew(endDateTime)) return;

        _run = SequenceNumber;
        IsActive = true;
        IsFinished = false;
        AfterActivate();
    }

    /// <summary>
    /// Ends the event. Returns false if the run must end first; that begins now, and <see cref="ReadyToDeactivate"/> follows.
    /// </summary>
    public virtual bool Deactivate()
    {
        if (!IsOnTimeoutAlreadyCalled)
        {
            OnTimeout(Timer);
            return false;
        }

        Stop();
        LastLevelsProgress = LevelsProgress;
        LevelsProgress = NoRun;
        Events.Tell(OnDeactivate, this);
        return true;
    }

    public virtual void ReadyToDeactivateInvoke() => Events.Tell(ReadyToDeactivate, this);

    public void SomethingChangedInvoke() => Events.Tell(SomethingChangedEvent);

    /// <summary>Reports how the run has ended. Only the first call has an effect.</summary>
    public void SendEndOfEvent(bool win)
    {
        if (progress is null || EventWinStatus != 0) return;
        EventWinStatus = win ? 1 : -1;
        SaveEventProgress();

        var args = new GameEventsArgs(this);
        args.SetArg("lo_type", Name);
        args.SetArg("number_lo", SequenceNumber);
        args.SetArg("stage", Stage);
        args.SetArg("prize", Prize);
        args.SetArg("time_to_end", Math.Max(0, (int)Timer.TimeToStop));
        args.SetArg("end_type", win ? "user" : "time");
        Resolver.Find<IGameEventObserverble>()?.Notify(WinEvent, args, doNotNotifyMyself: true);
    }

    /// <summary>Ends a run whose time is over.</summary>
    public void ClosePopupScenarioCallback()
    {
        SendEndOfEvent(false);
        LevelsProgress = NoRun;
        IsOnTimeoutAlreadyCalled = IsFinished = true;
        ReadyToDeactivateInvoke();
    }

    public IEnumerator LoadRequiredBundles(bool markAsImmortal) => NewLoader().LoadRequestedBundles(markAsImmortal);

    public virtual void DebugSetProgress(int progress)
    {
        lastLevelsProgressThreshold = int.MaxValue;
        LevelsProgress = progress;
    }

    public virtual List<string> DebugWhyIsNotReadyLog()
    {
        List<string> reasons = [];
        if (UserLevel <= levelShowFrom) reasons.Add($"Your level is too low. {UserLevel} < {levelShowFrom}");
        if (LastLevelsProgress >= lastLevelsProgressThreshold)
            reasons.Add($"Last event progress threshold condition failed {LastLevelsProgress} >= {lastLevelsProgressThreshold}");
        if (!IsQuestOver) reasons.Add($"Needed quest: {questShowFrom}");
        foreach (var bundle in requiredBundleNames)
        {
            if (string.IsNullOrEmpty(bundle)) reasons.Add("Required bundle is null.");
            else if (!AssetBundleLocalStorage.IsKnownBundle(bundle)) reasons.Add($"No bundle descr for {bundle}");
            else if (!IsStored(bundle)) reasons.Add($"Required bundle {bundle} does't exists.");
        }
        return reasons;
    }

    /// <summary>Applies changes made to the active run on other devices. Returns false if it has ended there.</summary>
    internal bool TakeNews()
    {
        if (!IsActive) return true;
        if (IsRunOn(_run) && LevelsProgress != NoRun)
        {
            OnNews();
            return true;
        }
        OnEndedElsewhere();
        Stop();
        HasEndedElsewhere = true;
        Events.Tell(OnDeactivate, this);
        HasEndedElsewhere = false;
        return false;
    }

    /// <summary>Called to read cached parts of the record again, after another device has changed it.</summary>
    protected virtual void OnNews() { }

    protected virtual void OnEndedElsewhere() { }

    /// <summary>Whether a wrong clock began the run before its time, so that the one before goes on.</summary>
    internal virtual bool HasBegunTooEarly => false;

    /// <inheritdoc cref="SinglePlayerEventsCalendar.CorrectEnd"/>
    protected DateTime CorrectEnd(DateTime end) => Resolver.Find<SinglePlayerEventManager>()?.Calendar.CorrectEnd(Name, end) ?? end;

    /// <summary>Whether a run is still active, for steps queued during it that must not affect the next.</summary>
    protected bool IsRunOn(int run) => IsActive && run == SequenceNumber;

    protected virtual void AfterActivate()
    {
        var run = SequenceNumber;
        NewLoader().Load(Loaded, markBundlesAsImmortal: true);

        void Loaded()
        {
            if (IsActive && !IsReallyActivated && run == SequenceNumber) OnReallyActivated();
        }
    }

    protected virtual void OnReallyActivated()
    {
        // Rounded up and calculated in universal time: a timer that ended early would find the calendar's window still open and start a new
        // run.
        var seconds = Math.Ceiling((DateTimeProvider.ToUniversal(endDateTime) - DateTimeProvider.ToUniversal(DateTimeProvider.Now))
            .TotalSeconds);
        Timer.TimeOutEvent += OnTimeout;
        Timer.BeginCount((float)seconds);
        DebugConsole.Log($"SPELog OnReallyActivated eventName = {Name} timerDuration {seconds} IsActive = {IsActive}");

        IsReallyActivated = IsActive;
        if (IsActive) Resolver.Find<IPopupManager>()?.OpenPopupStarted += OnPopupStarted;
        if (!_isPreprocessor) geManager.getUserDataManager().AddPreprocessor(this);
        _isPreprocessor = true;
        Events.Tell(OnActivate, this);
    }

    /// <summary>Starts a new run, which keeps the current parameters to its end.</summary>
    protected virtual bool StartNewEvent()
    {
        progress = GetParameters().ToJson() as JSONClass ?? [];
        LevelsProgress = 0;
        IsOnTimeoutAlreadyCalled = false;
        IsStartPopupShowed = startEventPopupName == "";
        (EventWinStatus, Prize) = (0, 0);
        SequenceNumber++;
        return true;
    }

    /// <summary>
    /// Ends the run when its time is over. Outside the lobby its popup has to wait: the manager calls again when the player is back.
    /// </summary>
    protected virtual void OnTimeout(ITimer timer)
    {
        timer.TimeOutEvent -= OnTimeout;
        if (IsFinished || loseEventPopupName == "" || LevelsProgress == MaxProgress)
        {
            ClosePopupScenarioCallback();
            return;
        }

        AddForceIdleScenario(Lose, isOneShot: true, isHighPriority: true, loseEventPopupName);

        void Lose(Action done) => OpenEventPopup(loseEventPopupName, () =>
        {
            ClosePopupScenarioCallback();
            done();
        });
    }

    static bool IsStored(string bundle) =>
        AssetBundleLocalStorage.IsKnownBundle(bundle) && AssetBundleLocalStorage.ExistsDownloadedBundle(bundle);

    void Stop()
    {
        Timer.TimeOutEvent -= OnTimeout;
        Timer.EndCount();
        foreach (var bundle in IsActive ? requiredBundleNames : []) CommonAssetBundleManager.Instance?.RemoveFromImmortalBundles(bundle);
        Resolver.Find<IPopupManager>()?.OpenPopupStarted -= OnPopupStarted;
        IsActive = IsReallyActivated = false;
    }

    AssetBundleLoader NewLoader() => new(requiredBundleNames, waitForDownload: true);

    bool StartAnew(DateTime end)
    {
        endDateTime = end;      // a failed load may have changed it
        if (StartNewEvent())
        {
            SaveEventProgress();
            if (LoadEventProgress()) return true;
        }
        LevelsProgress = NoRun;
        IsOnTimeoutAlreadyCalled = true;
        return false;
    }
}
