namespace Spindrift.Framework;

/// <summary>Calls the callbacks in a component's settings. If one throws, the others are still called.</summary>
public static class ActionInvoker
{
    public static void InvokeCallbacks(IEnumerable<Action?>? delegates)
    {
        foreach (var callback in delegates?.ToArray() ?? []) InvokeCallback(callback);
    }

    public static void InvokeCallback(Action? delegateCallback) => Events.Tell(delegateCallback);
}
