namespace Spindrift.PublisherSdk;

/// <summary>Runs routines for the parts of the SDK that are no components. They outlive scenes.</summary>
public interface ICoroutineRunner
{
    /// <summary>Its first step is taken at once.</summary>
    Routine Run(IEnumerator routine);

    /// <summary>After so many real seconds.</summary>
    Routine Run(float delay, Action action) => Run(PlinthCoroutinesUtility.CallMethodWithDelay(delay, action));

    void Stop(Routine? routine) => routine?.Stop();
}

sealed class CoroutineRunner : Component, ICoroutineRunner
{
    Routine ICoroutineRunner.Run(IEnumerator routine) => Run(routine);
}
