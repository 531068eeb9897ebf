namespace Spindrift.Framework;

/// <summary>A step made of functions. It ends when its action calls back, or throws; once for each time that it runs.</summary>
public class AsyncScenarioItem(Func<bool> checkCondition, Action<Action> executeAction, Func<bool> cancel, bool isRemovable)
    : IScenarioItem
{
    public static readonly Func<bool> alwaysTrue = static () => true, alwaysFalse = static () => false;

    /// <summary>Runs once, at the first chance.</summary>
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
            IsRemovable = true;     // it would be the first again, for ever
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
