namespace Spindrift.Framework;

/// <summary>Lets the player step through a cyclic list of values, and shows the current one.</summary>
public abstract class BaseTwoSidePicker<T> : Component
{
    public IText? valueText;

    List<T> _values = [];
    int _currentIndex;

    public event Action<BaseTwoSidePicker<T>>? onValueChanged;

    public virtual bool IsEnabled { get; set; } = true;

    public T? CurrentValue => _values.ElementAtOrDefault(_currentIndex);

    public void Setup(IEnumerable<T> values)
    {
        _values = [.. values];
        Show();
    }

    public void PickNextValue() => Pick(_currentIndex + 1 < _values.Count ? _currentIndex + 1 : 0);

    public void PickPrevValue() => Pick((_currentIndex > 0 ? Math.Min(_currentIndex, _values.Count) : _values.Count) - 1);

    /// <summary>Allows the player to choose. This does not enable the component itself.</summary>
    public new void Enable() => IsEnabled = true;

    public new void Disable() => IsEnabled = false;

    /// <summary>Called when the player tries to choose while that is disabled.</summary>
    protected virtual void PickFailureAction() { }

    protected abstract string ValueToString(T? value);

    void Pick(int index)
    {
        if (!IsEnabled) PickFailureAction();
        if (!IsEnabled || _values.Count == 0) return;
        _currentIndex = index;
        Show();
        Events.Tell(onValueChanged, this);
    }

    void Show() => valueText?.Text = ValueToString(CurrentValue);
}
