namespace Spindrift.PublisherSdk;

/// <summary>Waits in real time, which continues while the game is paused.</summary>
public static class PlinthCoroutinesUtility
{
    public static Routine StartCoroutineWithDelay(Component host, float delay, Action method) =>
        host.Run(CallMethodWithDelay(delay, method));

    public static IEnumerator CallMethodWithDelay(float delay, Action method)
    {
        yield return Wait.RealSeconds(delay);
        method();
    }

    /// <summary>Waits until the condition is true (despite the name) or the time is up. Takes no frame if it is true already.</summary>
    public static IEnumerator WaitWhile(float timeout, Func<bool> condition, Action? onCompleted = null)
    {
        var end = Time.Real + timeout;
        while (!condition() && Time.Real < end) yield return null;
        onCompleted?.Invoke();
    }

    /// <summary>Waits for a time that excludes frames during which the game was in the background.</summary>
    public static IEnumerator WaitWithoutBackgroundTime(float time, Action? onTick = null)
    {
        var app = Orbisk.Carried<PlinthEventsDispatcher>();
        for (var passed = 0f; passed < time;)
        {
            var (wasInFront, leavings) = (app.IsInFront, app.Leavings);
            yield return null;
            if (!wasInFront || app.Leavings != leavings) continue;
            passed += Time.UnscaledDelta;
            onTick?.Invoke();
        }
    }
}
