namespace Spindrift.Dormant;

public enum ActionStatus
{
    Success = 0,
    Fail = 1,
}

/// <summary>A step that may or may not apply, and reports when it is done.</summary>
public interface IConditionAction
{
    event Action<IConditionAction, ActionStatus>? ActionComplete;

    bool CheckCondition();

    bool StartAction();
}

/// <summary>Runs steps one after another. Each runs only if its condition holds when its turn comes.</summary>
public interface IConditionActionQueue
{
    event Action<IConditionActionQueue>? ExecutionComplete;

    /// <summary>Whether the queue has run to its end.</summary>
    bool IsComplete { get; set; }

    /// <summary>The steps whose condition holds now.</summary>
    List<IConditionAction> GetActiveActions();

    void ExecuteActionQueue();
}
