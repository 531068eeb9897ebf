using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>A step of a flow, such as a popup or a tutorial.</summary>
public interface IScenarioItem
{
    event Action<IScenarioItem>? ExecutionFinished;

    /// <summary>Whether the queue removes the step once it has run.</summary>
    bool IsRemovable { get; }

    /// <summary>Whether it shows a popup that the player has not asked for and that can wait until the lobby is next opened.</summary>
    bool IsPopupScenario => false;

    /// <summary>Whether the step may run now.</summary>
    bool CheckCondition();

    /// <summary>Runs the step, which reports when it is done, at once or later.</summary>
    void Execute();

    /// <summary>Asks the step to stop. Returns whether it did.</summary>
    bool TryCancel();
}

/// <summary>Base of steps that are components of the scene.</summary>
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
/// A step made of a condition and an action, which is done as soon as the action returns. If the
/// action fails, the step is removed from its queue.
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
