/*
 * Wraps a ConditionActionQueue and raises its ExecutionComplete again with the component as
 * sender. The steps are read from _conditionsList anew at each start, so changes between runs
 * count. Destroying the component detaches it from its steps.
 */
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>A queue of steps, as a component of the scene.</summary>
public class MBConditionActionQueue : Component, IConditionActionQueue, IDisposable
{
    public List<MBConditionAction> _conditionsList = [];

    readonly ConditionActionQueue _queue = new();

    public MBConditionActionQueue() => _queue.ExecutionComplete += _ => Events.Tell(ExecutionComplete, this);

    public event Action<IConditionActionQueue>? ExecutionComplete;

    public bool IsComplete
    {
        get => _queue.IsComplete;
        set => _queue.IsComplete = value;
    }

    public List<IConditionAction> GetActiveActions() => _queue.GetActiveActions();

    public void ExecuteActionQueue() => _queue.ExecuteActionQueue(_conditionsList);

    public void Dispose()
    {
        _queue.CleanUpActions();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Fills the queue early, so that GetActiveActions can answer before the first run.
    /// </summary>
    protected override void Wake() => _queue.InitConditionActions(_conditionsList);

    protected override void Destroyed() => Dispose();
}
