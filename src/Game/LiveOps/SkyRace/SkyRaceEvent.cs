namespace Spindrift.LiveOps;

/// <summary>The sky race in the calendar: whether the player takes part, and what it opens. Its controller has the racers.</summary>
public sealed class SkyRaceEvent : SimpleSinglePlayerEvent
{
    public const string EventName = "skyRace";

    internal const string eventAcceptedKey = "EventAccepted", LAST_PROGRESS_TIME = "LastTimeProgressUpdate";

    const string UntoldLossKey = "UntoldLoss";

    Routine? _ending;

    public string noInternetPopupName = nameof(NoInternetPopup);

    public event Action? RaceActivatedEvent, OnEventAccepted;

    /// <summary>The moment to queue what an ended race still owes: the lobby has opened, or a run has ended.</summary>
    public event Action? SettlingEvent;

    /// <summary>What another device has done with the race that runs has arrived.</summary>
    public event Action? SyncedEvent;

    /// <summary>The rules come with the first tap on its icon, in place of the invitation.</summary>
    public bool ShowTutor { get; private set; }

    public bool IsEventAccepted => prefsManager != null && GetGroupIntUserDataValue(eventAcceptedKey, -1) != -1;

    public bool IsInternetAvailable => Game.Current.Devices.Machine.IsOnline;

    /// <summary>Unix seconds of the last win that counted; -1 before the first.</summary>
    public int LastTimeProgressUpdate
    {
        get => GetIntUserDataValue(LAST_PROGRESS_TIME, -1);
        set => SetIntUserDataValue(LAST_PROGRESS_TIME, value);
    }

    /// <summary>A race is also reported after it was switched off.</summary>
    public override int Stage => LevelsProgress == NoRun ? LastLevelsProgress : LevelsProgress;

    /// <summary>A race may be lost in the middle of a level, or while the game is closed.</summary>
    bool IsLossUntold { get => IsTutorialShowed(UntoldLossKey); set => SetTutorialShowedValue(UntoldLossKey, value); }

    public override void Init()
    {
        base.Init();
        ShowTutor = GetParameters().GetBool("showTutor", false);
    }

    public void Setup(int max) => MaxProgress = max;

    public void GrantAccess()
    {
        SetGroupIntUserDataValue(eventAcceptedKey, 1);
        NotifySomethingHappened();
        Events.Tell(OnEventAccepted);
    }

    /// <summary>False without a connection, of which it tells the player.</summary>
    public bool TryOpenPopup()
    {
        if (IsInternetAvailable) return true;
        Resolver.Need<IPopupManager>().OpenPopup(noInternetPopupName);
        return false;
    }

    public override void ShowProgressExternal()
    {
        if (!TryOpenPopup()) return;
        if (IsEventAccepted) OpenMainPopup();
        else OpenEventPopup(startEventPopupName, null);
    }

    public override bool TryShowProgress()
    {
        Events.Tell(SettlingEvent);
        if (IsLossUntold) AddForceIdleScenario(TellLoss, isOneShot: true, isHighPriority: true, loseEventPopupName);
        return base.TryShowProgress();
    }

    public void OpenMainPopupByScenario() => OpenEventPopupByScenario(mainPopupName);

    public void MarkPrizeAsGiven() => Prize = 1;

    public void NotifySomethingHappened() => SomethingChangedInvoke();

    /// <summary>Whether the player has got it.</summary>
    internal bool Pay(ProductModel? reward) => Grant(reward);

    protected override void OnReallyActivated()
    {
        base.OnReallyActivated();
        Events.Tell(RaceActivatedEvent);
        S.DI<LobbyIdleScenario>()?.LookAgain();
    }

    protected override void OnNews() => Events.Tell(Timer.IsActive ? SyncedEvent : null);

    protected override void ShowProgress(Action callback)
    {
        if (IsStartPopupShowed || ShowTutor || !IsInternetAvailable) callback();
        else OpenEventPopup(startEventPopupName, callback);
    }

    protected override void OnTimeout(ITimer timer)
    {
        timer.TimeOutEvent -= OnTimeout;
        if (_ending is not { IsDone: false }) _ending = Run(EndWhenKnown(SequenceNumber));
    }

    /// <summary>Another device may have ended the race already, and have paid for it.</summary>
    IEnumerator EndWhenKnown(int race)
    {
        while (!OtherDevices.MayClose) yield return null;
        if (race == SequenceNumber && LevelsProgress != NoRun) End();
    }

    void End()
    {
        if (progress is null) LoadEventProgress();      // it ran out while the game was closed, and may have a win to report
        if (IsEventAccepted && loseEventPopupName != "" && LevelsProgress < MaxProgress) IsLossUntold = true;
        SetGroupIntUserDataValue(eventAcceptedKey, -1);
        IsOnTimeoutAlreadyCalled = IsFinished = true;
        ReadyToDeactivateInvoke();
    }

    /// <summary>Where the next race has begun already, this is the invitation to it too.</summary>
    void TellLoss(Action done)
    {
        IsLossUntold = false;
        if (IsActive) IsStartPopupShowed = true;
        OpenEventPopup(loseEventPopupName, done);
    }
}
