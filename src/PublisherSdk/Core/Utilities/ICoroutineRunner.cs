namespace Spindrift.PublisherSdk;

/// <summary>Runs coroutines for SDK classes that are not components. They survive scene changes.</summary>
public interface ICoroutineRunner
{
    /// <summary>Starts a coroutine; its first step runs at once.</summary>
    Routine Run(IEnumerator routine);

    /// <summary>Calls the action after a delay in real seconds.</summary>
    Routine Run(float delay, Action action) => Run(PlinthCoroutinesUtility.CallMethodWithDelay(delay, action));

    void Stop(Routine? routine) => routine?.Stop();
}

sealed class CoroutineRunner : Component, ICoroutineRunner
{
    Routine ICoroutineRunner.Run(IEnumerator routine) => Run(routine);
}
