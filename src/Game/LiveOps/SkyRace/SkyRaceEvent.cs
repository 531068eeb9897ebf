namespace Spindrift.LiveOps;

/// <summary>
/// The sky race as an event of the calendar: whether the player takes part, and which popups open. The racers are in its controller.
/// </summary>
public sealed class SkyRaceEvent : SimpleSinglePlayerEvent
{
    public const string EventName = "skyRace";

    internal const string eventAcceptedKey = "EventAccepted", LAST_PROGRESS_TIME = "LastTimeProgressUpdate";

    const string UntoldLossKey = "UntoldLoss";

    Routine? _ending;

    public string noInternetPopupName = nameof(NoInternetPopup);

    public event Action? RaceActivatedEvent, OnEventAccepted;

    /// <summary>Raised when the lobby has opened or a run has ended, so that a reward still owed can be queued.</summary>
    public event Action? SettlingEvent;

    /// <summary>Raised when another device has changed the running race.</summary>
    public event Action? SyncedEvent;

    /// <summary>Whether the first tap on the icon shows the rules in place of the invitation.</summary>
    public bool ShowTutor { get; private set; }

    public bool IsEventAccepted => prefsManager != null && GetGroupIntUserDataValue(eventAcceptedKey, -1) != -1;

    public bool IsInternetAvailable => Game.Current.Devices.Machine.IsOnline;

    /// <summary>Time of the last win that counted, in Unix seconds; -1 before the first.</summary>
    public int LastTimeProgressUpdate
    {
        get => GetIntUserDataValue(LAST_PROGRESS_TIME, -1);
        set => SetIntUserDataValue(LAST_PROGRESS_TIME, value);
    }

    /// <summary>The player's progress, still available for reports after the race was deactivated.</summary>
    public override int Stage => LevelsProgress == NoRun ? LastLevelsProgress : LevelsProgress;

    /// <summary>Whether the player has yet to be told of a lost race, which may end during a level or while the game is closed.</summary>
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

    /// <summary>Whether there is a connection. If not, a popup tells the player.</summary>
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

    /// <summary>Grants a reward, and returns whether the player has received it.</summary>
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

    /// <summary>Ends the race once synchronised, since another device may have ended and paid it already.</summary>
    IEnumerator EndWhenKnown(int race)
    {
        while (!OtherDevices.MayClose) yield return null;
        if (race == SequenceNumber && LevelsProgress != NoRun) End();
    }

    void End()
    {
        if (progress is null) LoadEventProgress();      // the race ran out while the game was closed, and may have a win to report
        if (IsEventAccepted && loseEventPopupName != "" && LevelsProgress < MaxProgress) IsLossUntold = true;
        SetGroupIntUserDataValue(eventAcceptedKey, -1);
        IsOnTimeoutAlreadyCalled = IsFinished = true;
        ReadyToDeactivateInvoke();
    }

    /// <summary>Tells the player of the loss. If the next race has already begun, this also invites to it.</summary>
    void TellLoss(Action done)
    {
        IsLossUntold = false;
        if (IsActive) IsStartPopupShowed = true;
        OpenEventPopup(loseEventPopupName, done);
    }
}
