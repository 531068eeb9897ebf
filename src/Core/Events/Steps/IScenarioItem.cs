using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>A step of a flow, such as a popup or a tutorial.</summary>
public interface IScenarioItem
{
    event Action<IScenarioItem>? ExecutionFinished;

    /// <summary>The queue drops it once it has run.</summary>
    bool IsRemovable { get; }

    /// <summary>It shows a popup that the player has not asked for, and loses nothing by waiting for a later lobby.</summary>
    bool IsPopupScenario => false;

    /// <summary>Whether it may run now.</summary>
    bool CheckCondition();

    /// <summary>Tells when it is done, at once or later.</summary>
    void Execute();

    /// <summary>Asks it to give up; true when it did.</summary>
    bool TryCancel();
}

/// <summary>Base of steps that stand in the scene.</summary>
public abstract class AbstractScenarioItem : Component, IScenarioItem
{
    public event Action<IScenarioItem>? ExecutionFinished;

    public virtual bool IsRemovable => false;

    public virtual bool IsPopupScenario => false;

    public abstract bool CheckCondition();

    public abstract void Execute();

    public virtual bool TryCancel() => false;

    protected void FinishExecute() => Events.Tell(ExecutionFinished, this);
}

/// <summary>
/// A step made of a condition and an action, done as soon as the action returns. When that fails the step leaves its queue.
/// </summary>
public class SimpleScenarioItem(Func<bool> checkCondition, Action executeAction, bool isRemovable = false, bool isPopupScenario = false)
    : IScenarioItem
{
    static readonly Func<bool> s_alwaysTrue = static () => true;

    public SimpleScenarioItem(Action action) : this(s_alwaysTrue, action, isRemovable: true) { }

    public event Action<IScenarioItem>? ExecutionFinished;

    public bool IsRemovable { get; set; } = isRemovable;

    public bool IsPopupScenario { get; set; } = isPopupScenario;

    public bool CheckCondition() => checkCondition();

    public void Execute()
    {
        try
        {
            executeAction();
        }
        catch (Exception e)
        {
            Log.Exception(e);
            IsRemovable = true;
        }
        Events.Tell(ExecutionFinished, this);
    }

    public bool TryCancel() => false;
}
