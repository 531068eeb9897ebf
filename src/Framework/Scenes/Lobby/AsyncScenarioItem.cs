namespace Spindrift.Framework;

/// <summary>A step made of functions. It ends when its action calls back or throws, once per run.</summary>
public class AsyncScenarioItem(Func<bool> checkCondition, Action<Action> executeAction, Func<bool> cancel, bool isRemovable)
    : IScenarioItem
{
    public static readonly Func<bool> alwaysTrue = static () => true, alwaysFalse = static () => false;

    /// <summary>Creates a step that runs once, as soon as possible.</summary>
    public AsyncScenarioItem(Action<Action> action) : this(alwaysTrue, action, alwaysFalse, isRemovable: true) { }

    public event Action<IScenarioItem>? ExecutionFinished;

    public bool IsRemovable { get; private set; } = isRemovable;

    public bool IsPopupScenario { get; init; }

    public bool CheckCondition()
    {
        try
        {
            return checkCondition();
        }
        catch (Exception e)
        {
            Log.Exception(e);
            return false;
        }
    }

    public void Execute()
    {
        var isFinished = false;
        try
        {
            executeAction(Finish);
        }
        catch (Exception e)
        {
            Log.Exception(e);
            IsRemovable = true;     // otherwise it would stay first in the queue forever
            Finish();
        }

        void Finish()
        {
            if (isFinished) return;
            isFinished = true;
            Events.Tell(ExecutionFinished, this);
        }
    }

    public bool TryCancel() => cancel();
}
