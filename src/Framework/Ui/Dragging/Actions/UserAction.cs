namespace Spindrift.Framework;

/// <summary>One thing that a guided sequence wants the player to do with an element.</summary>
public class UserAction : Component
{
    public ActionReaction? positiveReaction, negativeReaction;
    public ClickableUIObject? clickable;
    public bool destroyAfterComplete;

    /// <summary>It decides by itself whether it has succeeded.</summary>
    public bool needCheckSelf = true;

    protected ExecutableActionQueue? actionsQueue;

    bool _actionComplete;

    public event Action<UserAction>? ActionStarted, SelfExecuted;

    public bool CanExecuteAction { get; private set; } = true;

    public virtual bool IsPositiveReactionComingUp => CanExecuteAction;

    public virtual void SetExecuteAbility(bool ability) => CanExecuteAction = ability;

    public virtual void SetSelfChekAbility(bool ability) => needCheckSelf = ability;

    public virtual void ShowReaction(bool isPositive, Action? callback = null) =>
        (isPositive ? positiveReaction : negativeReaction).Live()?.Show(callback);

    public virtual void ShowPoisitiveReaction() => ShowReaction(isPositive: true);

    public virtual void ShowNegativeiveReaction() => ShowReaction(isPositive: false);

    /// <summary>Hands the turn on; only the first time.</summary>
    public void ActionCompleted(ExecutableActionQueue? queue)
    {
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
