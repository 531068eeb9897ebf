/*
 * Runs a tournament's lobby icon, which shows the time left or that the main phase is over. Inject
 * comes first: it sets the controller, subscribes to it and decides whether the icon is shown, and
 * Enable does nothing without it. Changes of state, conversations and the timer lead to
 * UpdateIconView, which runs Refresh as a coroutine. Earned points take another path: Enable adds
 * an item to the lobby's queue, ShowGain plays the animation, and FinishScenario gives control
 * back to the queue.
 */
using Spindrift.Lobby;
using static Spindrift.Leaderboards.BaseTournamentController;

namespace Spindrift.Leaderboards;

/// <summary>A tournament's button in the lobby: time left, points of the last run, and access to the standings.</summary>
public class TournamentLobbyIcon : BaseLobbyIcon, IInjectableOf<BaseTournamentController>, IProviderOf<BaseTournamentController?>
{
    /// <summary>Seconds to wait for a tournament that is about to begin.</summary>
    const float Patience = 2;

    public Label? animCounter;

    /// <summary>Replaces the timer once the main phase is over.</summary>
    public SceneObject? timerCompletedView;
    public OnOffObjects internetStatusObjects = new();

    LobbyIdleScenario? idle;
    /// <summary>
    /// The queue's callback while the gain is being shown, otherwise null. The queue waits for it,
    /// so each way out of the animation has to end in FinishScenario or in the item's own Cancel.
    /// </summary>
    Action? finishScenario;
    Routine? changeProgressCoroutine, _update;

    public string Name => controller is null ? "tour" : $"tour_{controller.id}";

    protected BaseTournamentController? controller { get; private set; }

    protected virtual int ScoresToShow
    {
        get => controller?.ScoresToShowInLobbyIconAnim ?? 0;
        set => controller?.ScoresToShowInLobbyIconAnim = value;
    }

    public virtual BaseTournamentController? Get() => controller;

    public virtual void Inject(BaseTournamentController value)
    {
        (controller, idle) = (value, S.DI<LobbyIdleScenario>());
        // While the prize waits no timer runs, yet the icon must stay.
        Init(null, value.Timer, closeOnTimeOut: !value.IsRewarding);
        AfterInject();
        if (Resolver.Find<LobbyIconContainerManager>()?.AddIconInstance(value.event_id, this) == true) Show();
        else Hide();
    }

    public override void OnButtonClick()
    {
        base.OnButtonClick();
        // The answer arrives later, so the popup opens with the data already held and the request
        // only brings it up to date.
        controller?.GetTournamentInfo();
        OnButtonClickedInternal();
    }

    protected virtual void AfterInject()
    {
        // Everything subscribed here has to be removed in Destroyed, or the controller, which
        // outlives the icon, would go on calling it.
        SubscribeOnDialogues(on: true);
        controller!.SomethingChanged += UpdateIconView;
        controller.TournamentInited += UpdateIconView;
        controller.CurrentStateChanged += OnTournamentStateChange;
        controller.ReLogin += OnRelogin;
        controller.OnValueChanged += OnInternetStatusChanged;
        OnInternetStatusChanged(controller.Value);
    }

    protected virtual void SubscribeOnDialogues(bool on)
    {
        var dialogues = Resolver.Find<IDialoguesModule>();
        if (on) dialogues?.ConversationEnded += UpdateIconView;
        else dialogues?.ConversationEnded -= UpdateIconView;
    }

    protected virtual void OnButtonClickedInternal()
    {
        if (controller is { IsCounting: true }) controller.OpenCountingResultsPopup();
        else controller?.OpenLeaderboardPopup();
    }

    protected virtual void OnTournamentStateChange(States previous) => UpdateIconView();

    protected virtual void UpdateIconView()
    {
        // One refresh runs at a time. A change that comes meanwhile needs no second one, because
        // Refresh reads the state only after its wait.
        if (!IsDestroyed && Object.Active && _update is not { IsDone: false }) _update = Run(Refresh());
    }

    protected virtual IEnumerator ProgressChanged(int scores)
    {
        if (animatable is null) yield break;
        animCounter?.Text = $"+{scores}";
        // Off and on again, so that the label is enabled afresh even if it is still visible from
        // the last gain.
        animCounter?.Object.ActiveSelf = false;
        animCounter?.Object.ActiveSelf = true;
        animatable.StartAnimation("ShowAnim");
        while (animatable.IsAnimationRunned) yield return null;
    }

    protected override void OnTimeOut(ITimer timer) => UpdateIconView();

    protected override void Enable()
    {
        if (controller is null) return;
        UpdateIconView();
        if (ScoresToShow <= 0) return;
        // With this parameter all icons are animated together, elsewhere.
        if (Resolver.Need<GameParameters>().Data.GetBool("commonIconAnim", false)) return;
        idle?.AddIdle(new AsyncScenarioItem(AsyncScenarioItem.alwaysTrue, ShowGain, Cancel, isRemovable: true), isHighPriority: true);

        // Drops the callback without calling it, since the queue itself has given the item up.
        bool Cancel()
        {
            finishScenario = null;
            return true;
        }
    }

    protected override void Disable()
    {
        // The coroutines end before the callback is called, so nothing of this icon goes on when
        // the queue moves to its next item. Points whose animation was cut short are still in
        // ScoresToShow, and the next Enable queues them again.
        changeProgressCoroutine?.Stop();
        _update?.Stop();
        FinishScenario();
    }

    protected override void Destroyed()
    {
        controller?.SomethingChanged -= UpdateIconView;
        controller?.TournamentInited -= UpdateIconView;
        controller?.CurrentStateChanged -= OnTournamentStateChange;
        controller?.ReLogin -= OnRelogin;
        controller?.OnValueChanged -= OnInternetStatusChanged;
        SubscribeOnDialogues(on: false);
        base.Destroyed();
    }

    void OnRelogin() => Hide();

    /// <summary>
    /// The event carries the previous value: when the connection is lost it passes true while Value
    /// is already false. The current one is therefore read from the controller.
    /// </summary>
    void OnInternetStatusChanged(bool previous) => internetStatusObjects.SetStatus(controller!.Value);

    void ShowGain(Action finished)
    {
        finishScenario = finished;
        // By the time the queue reaches this item the icon may be off or the points already shown.
        // The item then ends at once, or it would hold up the queue.
        if (IsOn && ScoresToShow > 0) changeProgressCoroutine = Run(Gain());
        else FinishScenario();

        IEnumerator Gain()
        {
            yield return ProgressChanged(ScoresToShow);
            // Cleared only after the animation, so that an interrupted one is repeated.
            ScoresToShow = 0;
            FinishScenario();
            UpdateIconView();
        }
    }

    void FinishScenario()
    {
        (var finished, finishScenario, changeProgressCoroutine) = (finishScenario, null, null);
        // The fields are emptied before the call. A second FinishScenario, for instance from
        // Disable, then finds null, and a callback that starts a new gain doesn't lose its fields.
        finished?.Invoke();
    }

    IEnumerator Refresh()
    {
        // Ends early once the controller is no longer in its started state, and after two seconds
        // at the latest. Only then is it decided whether the icon stays.
        for (var waited = 0f; waited < Patience && controller is { IsStarted: true }; waited += Time.Delta) yield return null;
        if (controller is { IsActive: true } or { IsPreview: true }) UpdateTimerView();
        else Hide();
    }

    void UpdateTimerView()
    {
        if (timerCompletedView is null) return;
        // Relies on the order of the States values: COUNTING and whatever is declared after it
        // count as over.
        var isOver = controller!.CurrentState >= States.COUNTING;
        timerCompletedView.ActiveSelf = isOver;
        // The default timer is a line of the button itself, and is not switched off.
        if (timerView?.Object != Object) timerView?.Object.ActiveSelf = !isOver;
        else if (isOver) Object.Write(TextLine.Note, "");
        timerView?.Enabled = !isOver;
    }
}
