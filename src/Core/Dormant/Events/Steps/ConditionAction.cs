using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Base of steps that are no part of a scene. It does nothing itself, and does not tell that it is done.</summary>
public class ConditionAction : IConditionAction
{
    public event Action<IConditionAction, ActionStatus>? ActionComplete;

    public bool IsActive => CheckCondition();

    public virtual bool CheckCondition() => true;

    public virtual bool StartAction() => CheckCondition();

    protected virtual void OnActionComplete(ActionStatus actionStatus) => ActionComplete?.Invoke(this, actionStatus);
}

/// <summary>The same as a component.</summary>
public class MBConditionAction : Component, IConditionAction
{
    public event Action<IConditionAction, ActionStatus>? ActionComplete;

    public bool IsActive => CheckCondition();

    public virtual bool CheckCondition() => true;

    public virtual bool StartAction() => CheckCondition();

    protected virtual void OnActionComplete(ActionStatus actionStatus) => ActionComplete?.Invoke(this, actionStatus);
}
