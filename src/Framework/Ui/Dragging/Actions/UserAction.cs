/*
 * Links the presses on a clickable to one step of a guided sequence. Start fetches the queue and
 * subscribes; a press then raises ActionStarted and a release raises SelfExecuted, even while the
 * action is disabled. Neither handler finishes the step here: a subclass or a listener has to call
 * ActionCompleted, which makes the queue enable the next action.
 */
namespace Spindrift.Framework;

/// <summary>An action that the player should perform on an element in a guided sequence.</summary>
public class UserAction : Component
{
    public ActionReaction? positiveReaction, negativeReaction;
    public ClickableUIObject? clickable;
    public bool destroyAfterComplete;

    /// <summary>Whether it checks by itself that it has succeeded.</summary>
    public bool needCheckSelf = true;

    protected ExecutableActionQueue? actionsQueue;

    bool _actionComplete;

    public event Action<UserAction>? ActionStarted, SelfExecuted;

    /// <summary>
    /// The queue clears this in EnqueueAction and sets it in DequeueAction, so an action that is
    /// not enqueued starts out enabled.
    /// </summary>
    public bool CanExecuteAction { get; private set; } = true;

    public virtual bool IsPositiveReactionComingUp => CanExecuteAction;

    public virtual void SetExecuteAbility(bool ability) => CanExecuteAction = ability;

    public virtual void SetSelfChekAbility(bool ability) => needCheckSelf = ability;

    public virtual void ShowReaction(bool isPositive, Action? callback = null) =>
        (isPositive ? positiveReaction : negativeReaction).Live()?.Show(callback);

    public virtual void ShowPoisitiveReaction() => ShowReaction(isPositive: true);

    public virtual void ShowNegativeiveReaction() => ShowReaction(isPositive: false);

    /// <summary>Enables the next action in the queue, only at the first call.</summary>
    public void ActionCompleted(ExecutableActionQueue? queue)
    {
        // A second call would take one more action from the queue and enable it before the player
        // has done the one in between.
        if (_actionComplete) return;
        _actionComplete = true;
        queue.Live()?.DequeueAction();
        if (destroyAfterComplete) Object.Destroy();
    }

    protected virtual void StartExecuteAction() => Events.Tell(ActionStarted, this);

    protected virtual void EndExecuteAction() => TellExecuted();

    protected void TellExecuted() => Events.Tell(SelfExecuted, this);

    protected override void Start()
    {
        actionsQueue = S.DI<ExecutableActionQueue>();
        clickable?.ClickStarted += StartExecuteAction;
        clickable?.ClickEnded += EndExecuteAction;
    }

    protected override void Destroyed()
    {
        clickable?.ClickStarted -= StartExecuteAction;
        clickable?.ClickEnded -= EndExecuteAction;
    }
}
