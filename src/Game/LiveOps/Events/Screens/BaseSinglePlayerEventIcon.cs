/*
 * Shows one event in the lobby and animates the progress made since it was last shown. Inject
 * subscribes to the event and fetches the last shown progress, which is shared by event name; it
 * must come before Show, which needs the event. Notifications pass through Hear to the virtual
 * handlers. A gain goes from TryAddUpdateProgressScenario into a queue, and on its turn ShowGain
 * runs the animation, stores the new progress and reports the end. The flag scenarioAdded is set
 * from queuing until finish or cancellation, so the icon does not queue a second item meanwhile.
 */
using Spindrift.Lobby;

namespace Spindrift.LiveOps;

/// <summary>
/// An event's button in the lobby, shown during a run. New progress is animated as a step of the lobby's queue. Its look comes from <see
/// cref="LobbyIcons.Dressed"/>, its event from a <see cref="SinglePlayerDependedObjectLoader"/>.
/// </summary>
public class BaseSinglePlayerEventIcon : BaseLobbyIcon, IInjectableOf<BaseSinglePlayerEvent>
{
    public ProgressBarController? progressBarController;

    public bool hideWhenEventFinished;

    /// <summary>Objects whose components receive the event too.</summary>
    public List<SceneObject> itemsForInject = [];

    SinglePlayerEventIconData iconData = null!;
    Action? finishScenario;
    Routine? changeProgressCoroutine;
    bool isInManager, scenarioAdded;

    public bool IsShowingProhibited => hideWhenEventFinished && singleEvent is { IsFinished: true };

    protected BaseSinglePlayerEvent? singleEvent { get; private set; }

    protected virtual ITimer? EventTimer => singleEvent?.Timer;

    /// <summary>The progress to be shown.</summary>
    protected virtual int LastShownReference => singleEvent!.LevelsProgress;

    public virtual void Inject(BaseSinglePlayerEvent value)
    {
        singleEvent = value;
        value.OnActivate += Activated;
        value.OnDeactivate += Deactivated;
        // Both notifications lead to OnDeactivateEvent, so overrides must bear being called twice
        // for one run.
        value.ReadyToDeactivate += Deactivated;
        value.SomethingChangedEvent += Changed;
        iconData = SinglePlayerEventIconData.Of(value);

        // Hiding comes before AfterInject because a subclass may show the icon there as a preview,
        // which a later Hide would undo.
        if (!value.IsReallyActivated)
        {
            iconData.Clear();
            Hide();
        }
        AfterInject();
        if (value.IsReallyActivated) OnActivateEvent(value);
        foreach (var item in itemsForInject) item.InjectEvent(value, except: this);
    }

    public override void Show()
    {
        if (!IsShowingProhibited && TryAddIntoManager()) base.Show();
        else Hide();
    }

    protected virtual void AfterInject() { }

    protected virtual void OnActivateEvent(BaseSinglePlayerEvent activated)
    {
        Init(activated.ShowProgressExternal, EventTimer);
        SetupProgressBar();
        Show();
    }

    protected virtual void OnDeactivateEvent(BaseSinglePlayerEvent deactivated)
    {
        // The data is kept by event name, so without this the next run would be compared with the
        // progress of the one that ended.
        iconData.Clear();
        Hide();
    }

    protected virtual void SetupProgressBar()
    {
        progressBarController?.MaxValue = singleEvent!.MaxProgress;
        progressBarController?.CurrentAbsoluteValue = singleEvent!.LevelsProgress;
    }

    protected virtual bool TryAddIntoManager()
    {
        // An icon already placed gives true; a missing manager gives false, and Show then hides
        // the icon.
        if (isInManager || Resolver.Find<LobbyIconContainerManager>() is not { } icons) return isInManager;
        isInManager = icons.AddIconInstance(singleEvent!.Name, this);
        if (!isInManager) Log.Error($"{singleEvent.Name}: There is not enough space in the icon manager for me.", this);
        return isInManager;
    }

    protected virtual void OnSomethingChanged()
    {
        if (IsShowingProhibited)
        {
            Hide();
            return;
        }
        TryAddUpdateProgressScenario();
        UpdateView();
    }

    /// <summary>Updates what subclasses show besides the bar.</summary>
    protected virtual void UpdateView() { }

    protected virtual void OnCancelScenario() { }

    protected virtual IEnumerator ProgressChanged(int oldProgress)
    {
        if (progressBarController is not { } bar) yield break;
        bar.AnimateInAbsoluteValues(oldProgress, LastShownReference);
        yield return Wait.RealSeconds(bar.animationTime);
    }

    protected override void Enable() => TryAddUpdateProgressScenario();

    /// <summary>Stops the animation of progress, which is repeated when the icon is enabled again.</summary>
    protected override void Disable()
    {
        if (changeProgressCoroutine is null) return;
        // LastProgress still holds the old value here, so Enable finds the difference and queues
        // the animation again. FinishScenario must still report the end, or the queue would go on
        // waiting for this item.
        changeProgressCoroutine.Stop();
        FinishScenario();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        StopListening();
    }

    void Activated(BaseSinglePlayerEvent activated) => Hear(() => OnActivateEvent(activated));

    void Deactivated(BaseSinglePlayerEvent deactivated) => Hear(() => OnDeactivateEvent(deactivated));

    void Changed() => Hear(OnSomethingChanged);

    /// <summary>
    /// Handles an event's notification. An icon hidden by popups during its whole lobby never woke, so it was not told of its destruction
    /// and unsubscribes here.
    /// </summary>
    void Hear(Action news)
    {
        if (IsDestroyed) StopListening();
        else news();
    }

    void StopListening()
    {
        singleEvent?.OnActivate -= Activated;
        singleEvent?.OnDeactivate -= Deactivated;
        singleEvent?.ReadyToDeactivate -= Deactivated;
        singleEvent?.SomethingChangedEvent -= Changed;
    }

    void TryAddUpdateProgressScenario()
    {
        // The event test also protects iconData, which is null until Inject. Gains made while an
        // item is queued join it: with 3 last shown and progress rising to 4 and then 5, one
        // animation runs from 3 to 5.
        if (scenarioAdded || singleEvent is not { IsReallyActivated: true, IsFinished: false }) return;
        if (iconData.LastProgress == LastShownReference) return;

        scenarioAdded = true;
        var item = new AsyncScenarioItem(AsyncScenarioItem.alwaysTrue, ShowGain, Cancel, isRemovable: true);
        var together = Resolver.Need<GameParameters>().Data.GetBool("commonIconAnim", false);
        // The event is offered the item only if the parameter asks for joint animation. If it is
        // off, or the event refuses, the item goes to the lobby's idle queue.
        if (!together || !singleEvent.AddIconAnimationScenario(item)) S.DI<LobbyIdleScenario>()?.AddIdle(item, isHighPriority: true);
    }

    void ShowGain(Action finished)
    {
        // By the time its turn comes, the icon may be off or the gain already recorded. The
        // callback must be called even then, so that the queue can move on.
        if (!IsOn || iconData.LastProgress == LastShownReference)
        {
            Cancel();
            finished();
            return;
        }

        finishScenario = finished;
        // A routine that ended within Run has already cleared this field through FinishScenario;
        // storing it would leave Disable a finished routine to stop.
        if (Run(Gain()) is { IsDone: false } running) changeProgressCoroutine = running;

        IEnumerator Gain()
        {
            yield return ProgressChanged(iconData.LastProgress);
            iconData.LastProgress = LastShownReference;
            FinishScenario();
            UpdateView();
        }
    }

    /// <summary>
    /// Drops the callback without calling it, which is why ShowGain calls finished itself. Clearing
    /// scenarioAdded lets a later change queue the icon again.
    /// </summary>
    bool Cancel()
    {
        (finishScenario, scenarioAdded) = (null, false);
        OnCancelScenario();
        return true;
    }

    /// <summary>
    /// Clears the state before invoking the callback, so that code reached from it can already
    /// queue a new animation.
    /// </summary>
    void FinishScenario()
    {
        (var finished, finishScenario, changeProgressCoroutine, scenarioAdded) = (finishScenario, null, null, false);
        finished?.Invoke();
    }
}

/// <summary>The progress last shown by an event's icon.</summary>
public sealed class SinglePlayerEventIconData(PersistentPrefsManager manager, string prefsKey) : PersistentJsonData(manager, prefsKey)
{
    sealed class ByEvent : Dictionary<string, SinglePlayerEventIconData>;

    public int LastProgress { get => ValueOf<int>("lastProgress"); set => Set("lastProgress", value); }

    /// <summary>The shared instance for an event. It subscribes to the player's data for good, so there must be only one.</summary>
    public static SinglePlayerEventIconData Of(BaseSinglePlayerEvent shown)
    {
        var all = Game.Shared<ByEvent>();
        if (all.TryGetValue(shown.Name, out var known)) return known;
        // An event named "Race" is stored under "RaceIconData", so renaming an event loses its
        // last shown progress.
        return all[shown.Name] = new SinglePlayerEventIconData(Resolver.Need<PersistentPrefsManager>(), shown.Name + "IconData");
    }
}
