namespace Spindrift.Core;

/// <summary>Keeps objects that are out of use and hands them out again, the last one first. Any thread may use it.</summary>
public sealed class SimplePool(Func<object>? factoryMethod)
{
    readonly Stack<object> _stack = [];

    /// <summary>A new one when there is none left; null when nobody makes them.</summary>
    public object? GetObject()
    {
        lock (_stack)
            if (_stack.TryPop(out var free)) return free;
        return factoryMethod?.Invoke();
    }

    public void ReleaseObject(object o)
    {
        lock (_stack) _stack.Push(o);
    }
}
