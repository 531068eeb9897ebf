/*
 * Drives the steps by their own reports instead of by polling. StartNext picks the next step that
 * applies, subscribes to it and starts it; its report reaches OnActionComplete, which unsubscribes
 * and calls StartNext again. The run ends when no step is left, when CheckProgressCondition fails
 * or when the step chosen by ForceComplete has reported.
 */
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>A queue that starts each step when the one before reports that it is done, whatever the result. Main thread only.</summary>
public class ConditionActionQueue : BaseDisposable, IConditionActionQueue
{
    List<IConditionAction?> _currentActions = [];
    IConditionAction? _activeAction, _lastActionToComplete;
    /// <summary>
    /// Index of the next step to examine. It only grows during a run, so a step that was skipped is
    /// not tried again.
    /// </summary>
    int _next;
    bool _isExecuting;

    public ConditionActionQueue() { }

    public ConditionActionQueue(IEnumerable<IConditionAction?>? conditionActions) => InitConditionActions(conditionActions);

    public event Action<IConditionActionQueue>? ExecutionComplete;

    public bool IsComplete { get; set; }

    public static ConditionActionQueue? CreateNotEmptyConditionActionQueue(IReadOnlyCollection<IConditionAction?>? conditionActions) =>
        conditionActions is { Count: > 0 } ? new ConditionActionQueue(conditionActions) : null;

    /// <summary>Replaces the steps. Not allowed while the queue runs.</summary>
    public virtual void InitConditionActions(IEnumerable<IConditionAction?>? conditionActions)
    {
        if (_isExecuting)
        {
            Log.Error("Attemp to init executing ConditionActionQueue");
            return;
        }
        CleanUpActions();
        // Copies the steps, so later changes to the caller's collection do not affect the queue.
        _currentActions = [.. conditionActions ?? []];
        _lastActionToComplete = null;
    }

    public virtual void ExecuteActionQueue()
    {
        if (_isExecuting)
        {
            Log.Error("ConditionActionQueue has already been started");
            return;
        }
        _isExecuting = true;
        _next = 0;
        StartNext(null);
    }

    public virtual void ExecuteActionQueue(IEnumerable<IConditionAction?>? conditionActions)
    {
        if (conditionActions is null) return;
        // During a run the steps stay as they are, and the call below only logs the error.
        if (!_isExecuting) InitConditionActions(conditionActions);
        ExecuteActionQueue();
    }

    /// <summary>Ends the queue after the given step, or after the one that is running.</summary>
    public virtual void ForceComplete(IConditionAction? lastActionToComplete = null) =>
        _lastActionToComplete = lastActionToComplete ?? _activeAction;

    public virtual List<IConditionAction> GetActiveActions()
    {
        var active = new List<IConditionAction>();
        foreach (var action in _currentActions)
            if (action != null && Applies(action)) active.Add(action);
        return active;
    }

    /// <summary>Whether the queue may go on to the next step.</summary>
    protected virtual bool CheckProgressCondition() => true;

    protected override void CleanUpManaged()
    {
        if (!IsComplete) Log.Warning("Disposing not completed ConditionActionQueue");
    }

    protected override void CleanUpUnmanaged() => CleanUpActions();

    internal void CleanUpActions()
    {
        // Removing a handler that is not attached does nothing, so steps that never started are no
        // problem. A running step's report no longer arrives afterwards.
        foreach (var action in _currentActions)
            if (action != null) action.ActionComplete -= OnActionComplete;
    }

    void StartNext(IConditionAction? previous)
    {
        _activeAction = GetNextAction(previous);
        if (_activeAction is not { } action)
        {
            // Cleared before the event is raised, so that a handler may start the queue again.
            _isExecuting = false;
            IsComplete = true;
            Events.Tell(ExecutionComplete, this);
            return;
        }
        // Subscribes before the start, since a step may report from within StartAction.
        action.ActionComplete += OnActionComplete;
        try
        {
            // The returned value is not used; only a report or an exception moves the queue on.
            action.StartAction();
        }
        catch (Exception e)
        {
            Log.Exception(e, action);
            OnActionComplete(action, ActionStatus.Fail);
        }
    }

    IConditionAction? GetNextAction(IConditionAction? previous)
    {
        // Without the null test, the first call would end the run at once, as both values are null
        // then.
        if (!Holds(CheckProgressCondition, this) || previous != null && previous == _lastActionToComplete) return null;
        while (_next < _currentActions.Count)
        {
            // With null, A and B in the list and A not applying, _next goes from 0 to 3 and B is
            // returned.
            var action = _currentActions[_next++];
            if (action != null && Applies(action)) return action;
        }
        return null;
    }

    static bool Applies(IConditionAction action) => Life.Alive(action) && Holds(action.CheckCondition, action);

    /// <summary>Whether a condition holds. One that throws does not.</summary>
    static bool Holds(Func<bool> condition, object owner)
    {
        try
        {
            return condition();
        }
        catch (Exception e)
        {
            Log.Exception(e, owner);
            return false;
        }
    }

    void OnActionComplete(IConditionAction action, ActionStatus status)
    {
        action.ActionComplete -= OnActionComplete;
        // Ignores a step that is no longer active: if A reports and then throws while B runs, A's
        // failure does not advance the queue again.
        if (action == _activeAction) StartNext(action);
    }
}
