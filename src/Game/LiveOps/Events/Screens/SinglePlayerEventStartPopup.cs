namespace Spindrift.LiveOps;

/// <summary>Base of popups for a run. They close when its time is over, or at once without an event. Play opens the main popup.</summary>
public abstract class SinglePlayerEventStartPopup : SinglePlayerEventBasePopup
{
    public const string OpenEvent = "SinglePlayerEventOpenPopup", CloseEvent = "SinglePlayerEventClose";

    public const string TutorialEvent = "SinglePlayerEventOpenTutorial";

    public List<Action> appearActions = [];

    /// <summary>The popup opened by the "i" button.</summary>
    public string tutorialPopupName = "";

    /// <summary>The pill created by <see cref="TimerPill"/>.</summary>
    protected SceneObject? timerView { get; private set; }

    protected virtual bool IsMainPopup => false;

    public override void ObjectiveInit(params object?[]? objects)
    {
        singleEvent?.Timer.TimeOutEvent -= OnTimeoutEvent;
        base.ObjectiveInit(objects);
        if (singleEvent is null) return;

        singleEvent.Timer.TimeOutEvent += OnTimeoutEvent;
        timerView?.ActiveSelf = singleEvent.Timer.IsActive;
        SendGameEvent(OpenEvent);
    }

    public override void onCloseButton()
    {
        if (CanBeClosed) SendGameEvent(CloseEvent);
        base.onCloseButton();
    }

    public void OnPlayButtonClick() => OnPlayButtonClicked();

    public virtual void OnInfoButtonClick()
    {
        SendGameEvent(TutorialEvent);
        if (IsMainPopup && !IsFullScreen) OpenCustomPopupByName(tutorialPopupName);
        else OpenPopupOnTop(tutorialPopupName);
    }

    /// <summary>Returns whether the button has led anywhere.</summary>
    protected virtual bool OnPlayButtonClicked()
    {
        OpenCustomPopupByName(singleEvent?.MainPopupName ?? "");
        return true;
    }

    protected virtual void OnTimeoutEvent(ITimer timer) => Resolver.Find<IPopupManager>()?.ClosePopup(this);

    protected virtual GameEventsArgs GetEventArgs()
    {
        var args = singleEvent?.NamedArgs(this) ?? new GameEventsArgs(this);
        args.SetArg("main", IsMainPopup);
        return args;
    }

    protected void SendGameEvent(string name, GameEventsArgs? args = null) =>
        Resolver.Find<IGameEventObserverble>()?.Notify(name, args ?? GetEventArgs(), doNotNotifyMyself: true);

    /// <summary>Opens a popup, which hides this one meanwhile.</summary>
    protected void OpenCustomPopupByName(string name) => BaseSinglePlayerEvent.OpenPopup(name, cachedParams, null);

    protected void OpenPopupOnTop(string name) =>
        BaseSinglePlayerEvent.OpenPopup(name, cachedParams, null, hidePreviousPopup: false);

    /// <summary>A pill with the time left, 58 high and ideally 280 wide. Hidden while no time is running.</summary>
    protected SceneObject TimerPill(Box box) => timerView =
        WellFace.Clock(box, time => time.Shows(() => TimeLeft.Whole(singleEvent?.Timer.TimeToStop ?? 0), DaysAndClock));

    protected override void Start()
    {
        if (singleEvent is null) ClosePopup();
    }

    protected override void OnPopupAppeared()
    {
        base.OnPopupAppeared();
        foreach (var action in appearActions) Events.Tell(action);
    }

    protected override void Destroyed() => singleEvent?.Timer.TimeOutEvent -= OnTimeoutEvent;

    /// <summary>Formats time as "5d 03:12:40", without the days on the last one.</summary>
    static string DaysAndClock(int seconds)
    {
        var (days, rest) = Math.DivRem(seconds, TimeUtils.DAY_SECONDS);
        var clock = $"{rest / 3600:00}:{rest / 60 % 60:00}:{rest % 60:00}";
        return days > 0 ? $"{days}{Countdown.Mark(TimeUnit.Days)} {clock}" : clock;
    }
}
