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
