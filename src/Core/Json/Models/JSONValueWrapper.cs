namespace Spindrift.Core;

/// <summary>A value inside a document that can be used like a field, and reports its changes.</summary>
public sealed class JSONValueWrapper<T> : IValueChangeble
{
    readonly JSONNode _container;
    readonly Func<JSONNode, JSONNode> _choose = static container => container;
    readonly Func<JSONNode, T> _get;
    readonly Action<JSONNode, T>? _set;
    Func<T, T, bool> _areEqual = AreEqual;

    /// <summary>Makes a wrapper that can only be read.</summary>
    public JSONValueWrapper(JSONNode container, Func<JSONNode, T> getter)
    {
        _container = container;
        _get = getter;
    }

    /// <summary>Makes a wrapper for a member. The getter and the setter get the member, or a placeholder when it is missing.</summary>
    public JSONValueWrapper(JSONNode container, string key, Func<JSONNode, T> getter, Action<JSONNode, T> setter) : this(container, getter)
    {
        _choose = owner => owner[key];
        _set = setter;
    }

    public event Action? SetValueEvent;

    event Action? IValueChangeble.ValueChangedEvent
    {
        add => SetValueEvent += value;
        remove => SetValueEvent -= value;
    }

    public T Value
    {
        get => _get(_choose(_container));
        set
        {
            if (_areEqual(Value, value)) return;
            if (_set is null) throw new InvalidOperationException("The value can only be read");
            _set(_choose(_container), value);
            SetValueEvent?.Invoke();
        }
    }

    /// <summary>Sets the function that decides whether a value is unchanged. Returns this wrapper.</summary>
    public JSONValueWrapper<T> SetComparator(Func<T, T, bool> comparator)
    {
        _areEqual = comparator;
        return this;
    }

    public static implicit operator T(JSONValueWrapper<T> wrapper) => wrapper.Value;

    /// <summary>Whether a value is unchanged. Null never is, so writing null twice is reported twice.</summary>
    static bool AreEqual(T current, T next) => current is null ? next?.Equals(null) == true : current.Equals(next);
}
