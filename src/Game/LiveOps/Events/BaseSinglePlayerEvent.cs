using Spindrift.Engagement;

namespace Spindrift.LiveOps;

public interface IGetTutorialInfo
{
    bool IsTutorialShowed(string name);

    void SetTutorialShowedValue(string name, bool value);
}

/// <summary>
/// An event that runs for a time, and again and again. The manager says when a run begins and ends; all that happens in between is
/// the event's own. It outlives the scenes, and the name of its object is the key of its parameters and of all that it stores.
/// </summary>
public abstract partial class BaseSinglePlayerEvent : Component, IGetTutorialInfo, IProgressBarObservable, IApplyModificationsPreprocessor
{
    public const string ProgressChangedEvent = "SinglePlayerEventProgressChanged", WinEvent = "SinglePlayerEventWin";

    /// <summary>It runs only for players above this level.</summary>
    public int levelShowFrom;

    /// <summary>A quest that has to be over first; empty for none.</summary>
    public string questShowFrom = "";

    public int levelsTillEnd;

    public string[] requiredBundleNames = [];

    /// <summary>Their delays count from the next start; one below 0 counts back from a day after it.</summary>
    public IPushNotification[] PushNotifications = [];

    public BaseSinglePlayerEventGroup? eventGroup;

    /// <summary>Local time.</summary>
    protected DateTime endDateTime;

    /// <summary>A run that was switched off with so much progress was the last.</summary>
    int lastLevelsProgressThreshold = int.MaxValue;

    bool _isPreprocessor;

    /// <summary>The <see cref="SequenceNumber"/> of the run that is on here.</summary>
    int _run;

    /// <summary>Its bundles are open and its timer runs.</summary>
    public event Action<BaseSinglePlayerEvent>? OnActivate;

    public event Action<BaseSinglePlayerEvent>? OnDeactivate;

    /// <summary>Another device has ended the run, and has seen to what it leaves. For who hears <see cref="OnDeactivate"/>.</summary>
    public bool HasEndedElsewhere { get; private set; }

    /// <summary>The run is over, and the manager is to switch it off.</summary>
    public event Action<BaseSinglePlayerEvent>? ReadyToDeactivate;

    public event Action? SomethingChangedEvent;

    public virtual string Name => Object.Name;

    public virtual bool IsActive { get; set; }

    public bool IsReallyActivated { get; set; }

    /// <summary>The run is over for this player.</summary>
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

    /// <summary>Goes into the report of the run's end.</summary>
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

    /// <summary>Once, when the player's data is there.</summary>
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

    /// <summary>Goes on with the stored run. Where there is none, or it cannot be read, a new one begins.</summary>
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

    /// <summary>False while the run has yet to end: it does so now, and says <see cref="ReadyToDeactivate"/> then.</summary>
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

    /// <summary>Reports how the run has ended; only the first time counts.</summary>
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

    /// <summary>Takes in what other devices have done with the run that is on. False when it has ended there.</summary>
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

    /// <summary>To read anew what it keeps of its record in memory.</summary>
    protected virtual void OnNews() { }

    protected virtual void OnEndedElsewhere() { }

    /// <summary>For what was queued during a run, and must not meet the next.</summary>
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
        // Rounded up, and by instants: a count that ended early would find the calendar's window still open, and begin a new run.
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

    /// <summary>A run keeps the parameters with which it began.</summary>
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

    /// <summary>Outside of the lobby the popup of a lost run has to wait: the manager asks again when the player is back.</summary>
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
        endDateTime = end;      // a load that failed may have taken another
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
