using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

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
