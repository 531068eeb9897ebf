namespace Spindrift.Core;

/// <summary>A value that lives in a document, to be read and written like a field. It tells of changes.</summary>
public sealed class JSONValueWrapper<T> : IValueChangeble
{
    readonly JSONNode _container;
    readonly Func<JSONNode, JSONNode> _choose = static container => container;
    readonly Func<JSONNode, T> _get;
    readonly Action<JSONNode, T>? _set;
    Func<T, T, bool> _areEqual = AreEqual;

    /// <summary>For reading only.</summary>
    public JSONValueWrapper(JSONNode container, Func<JSONNode, T> getter)
    {
        _container = container;
        _get = getter;
    }

    /// <summary>The getter and the setter are given the member, or the placeholder of a missing one.</summary>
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

    /// <summary>Decides when a value counts as unchanged. Returns the wrapper itself.</summary>
    public JSONValueWrapper<T> SetComparator(Func<T, T, bool> comparator)
    {
        _areEqual = comparator;
        return this;
    }

    public static implicit operator T(JSONValueWrapper<T> wrapper) => wrapper.Value;

    /// <summary>Two absent values differ: writing the second one is heard of.</summary>
    static bool AreEqual(T current, T next) => current is null ? next?.Equals(null) == true : current.Equals(next);
}
