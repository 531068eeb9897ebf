/*
 * Runs a scenario as a chain of calls. StartScenario fills the queue from MakeQueue and starts the
 * first step, and each step's call to OnActionCompleted starts the next. An empty queue ends the
 * chain, with the subclass hook before the event.
 */
namespace Spindrift.Dormant;

/// <summary>Runs steps in order. Each must call <see cref="OnActionCompleted"/> at its end.</summary>
public abstract class ScriptletScenarioQueue : Component
{
    Queue<Action> _steps = [];

    public event Action<ScriptletScenarioQueue>? ScenarioCompleted;

    public void StartScenario()
    {
        if (_steps.Count > 0)
        {
            DebugConsole.LogConsoleOnly($"Scenario is already started {Object.Name}", LogLevel.Error);
            return;
        }
        _steps = MakeQueue();
        OnActionCompleted();
    }

    protected abstract Queue<Action> MakeQueue();

    protected virtual void OnScenarioCompleted() { }

    protected void OnActionCompleted()
    {
        // The step leaves the queue before it runs, so a step that completes at once goes straight
        // on to its successor.
        if (_steps.TryDequeue(out var step))
        {
            step();
            return;
        }
        OnScenarioCompleted();
        Events.Tell(ScenarioCompleted, this);
    }
}
