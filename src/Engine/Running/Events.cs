namespace Spindrift.Engine;

/// <summary>
/// Raises events so that an exception of one listener is logged and the others are still called. There is one method for
/// each number of arguments, because a shared generic one would be compiled again for every type and slow down the start.
/// </summary>
public static class Events
{
    public static void Tell(Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener();
            }
            catch (Exception e)
            {
                Log.Exception(e, listener.Target);
            }
        }
    }

    public static void Tell<T>(Action<T>? listeners, T news)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(news);
            }
            catch (Exception e)
            {
                Log.Exception(e, listener.Target);
            }
        }
    }

    public static void Tell<T1, T2>(Action<T1, T2>? listeners, T1 first, T2 second)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(first, second);
            }
            catch (Exception e)
            {
                Log.Exception(e, listener.Target);
            }
        }
    }

    public static void Tell<T1, T2, T3>(Action<T1, T2, T3>? listeners, T1 first, T2 second, T3 third)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(first, second, third);
            }
            catch (Exception e)
            {
                Log.Exception(e, listener.Target);
            }
        }
    }

    /// <summary>Raises an event with any other delegate type; the action calls a single listener.</summary>
    public static void Each<T>(T? listeners, Action<T> call) where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                call(listener);
            }
            catch (Exception e)
            {
                Log.Exception(e, listener.Target);
            }
        }
    }
}
