using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Base of steps that are not part of a scene. By itself it does nothing, and does not report that it is done.</summary>
public class ConditionAction : IConditionAction
{
    public event Action<IConditionAction, ActionStatus>? ActionComplete;

    public bool IsActive => CheckCondition();

    public virtual bool CheckCondition() => true;

    public virtual bool StartAction() => CheckCondition();

    protected virtual void OnActionComplete(ActionStatus actionStatus) => ActionComplete?.Invoke(this, actionStatus);
}

/// <summary>Base of steps that are components of the scene. By itself it does nothing, and does not report that it is done.</summary>
public class MBConditionAction : Component, IConditionAction
{
    public event Action<IConditionAction, ActionStatus>? ActionComplete;

    public bool IsActive => CheckCondition();

    public virtual bool CheckCondition() => true;

    public virtual bool StartAction() => CheckCondition();

    protected virtual void OnActionComplete(ActionStatus actionStatus) => ActionComplete?.Invoke(this, actionStatus);
}
