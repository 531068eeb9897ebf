namespace Spindrift.Framework;

/// <summary>Base of bars that show a value relative to a maximum, either set directly or observed.</summary>
public abstract class AbstractSlider : Component
{
    public enum Direction
    {
        Horizontal = 0,
        Vertical = 1,
    }

    IProgressBarObservable? _observable;

    public float MaxValue { get => _observable?.MaxValue ?? field; set => field = SetMaxValueAction(value); }

    public float Value { get => _observable?.Value ?? field; set => field = SetValueAction(value); }

    public void SetMaxValue(float value) => MaxValue = value;

    public void SetValue(float value) => Value = value;

    /// <summary>Observes a value; null stops observing.</summary>
    public void SetObservable(IProgressBarObservable? observable)
    {
        _observable?.OnValueChanged -= Changed;
        _observable = observable;
        if (observable is null) return;
        MaxValue = observable.MaxValue;
        Value = observable.Value;
        observable.OnValueChanged += Changed;
    }

    /// <summary>Displays the maximum, and returns the value to store.</summary>
    protected virtual float SetMaxValueAction(float value) => value;

    /// <inheritdoc cref="SetMaxValueAction"/>
    protected virtual float SetValueAction(float value) => value;

    protected override void Destroyed() => SetObservable(null);

    void Changed(int previous)
    {
        if (_observable is { Value: var now } && now != previous) Value = now;
    }
}

/// <summary>Shows the value as the fill of a picture, which is empty if the maximum is 0.</summary>
public sealed class ImageSlider : AbstractSlider
{
    public Image? image;

    protected override float SetValueAction(float value)
    {
        image?.FillAmount = MaxValue > 0 ? value / MaxValue : 0;
        return value;
    }
}
