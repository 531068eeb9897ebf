namespace Spindrift.Engine;

/// <summary>Raises events whose listeners must not hinder each other: what one throws is logged, and the rest still hear of it.</summary>
public static class Events
{
    public static void Tell(Action? listeners) => Each(listeners, 0, static (listener, _) => listener());

    public static void Tell<T>(Action<T>? listeners, T news) => Each(listeners, news, static (listener, news) => listener(news));

    public static void Tell<T1, T2>(Action<T1, T2>? listeners, T1 first, T2 second) =>
        Each(listeners, (first, second), static (listener, news) => listener(news.first, news.second));

    public static void Tell<T1, T2, T3>(Action<T1, T2, T3>? listeners, T1 first, T2 second, T3 third) =>
        Each(listeners, (first, second, third), static (listener, news) => listener(news.first, news.second, news.third));

    /// <summary>For events with a delegate of their own: the call raises a single listener.</summary>
    public static void Each<T>(T? listeners, Action<T> call) where T : Delegate =>
        Each(listeners, call, static (listener, call) => call(listener));

    static void Each<TListener, TNews>(TListener? listeners, TNews news, Action<TListener, TNews> call) where TListener : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                call(listener, news);
            }
            catch (Exception e)
            {
                Log.Exception(e, listener.Target);
            }
        }
    }
}
