namespace Spindrift.Core;

/// <summary>Keeps unused objects and hands them out again, the last one first. Any thread may use it.</summary>
public sealed class SimplePool(Func<object>? factoryMethod)
{
    readonly Stack<object> _stack = [];

    /// <summary>An unused object, or a new one; null when there is neither one nor a function to make it.</summary>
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
