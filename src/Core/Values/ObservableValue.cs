namespace Spindrift.Core;

/// <summary>Holds a value and reports every change.</summary>
public abstract class ObservableValue<T>(T value) : IValueObservable<T> where T : struct
{
    public event Action<T>? OnValueChanged;

    public T Value
    {
        get;
        set
        {
            if (EqualityComparer<T>.Default.Equals(field, value)) return;
            var before = field;
            field = value;
            OnValueChanged?.Invoke(before);
        }
    } = value;
}

/// <summary>Whether something is ready yet.</summary>
public sealed class InitStatus(bool value) : ObservableValue<bool>(value);
