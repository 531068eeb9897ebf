namespace Spindrift.Framework;

/// <summary>Calls the callbacks that a component has among its settings. One that throws does not hinder the next.</summary>
public static class ActionInvoker
{
    public static void InvokeCallbacks(IEnumerable<Action?>? delegates)
    {
        foreach (var callback in delegates?.ToArray() ?? []) InvokeCallback(callback);
    }

    public static void InvokeCallback(Action? delegateCallback) => Events.Tell(delegateCallback);
}
