using System.Globalization;

namespace Spindrift.Dormant;

/// <summary>Shows progress as text, such as "3/10".</summary>
public class ObservableUIText : Component
{
    /// <summary>{0} is the value, {1} the maximum.</summary>
    public string formatString = "{0}/{1}";

    public required IText label;

    IProgressBarObservable? _observable;

    /// <summary>Sets the progress to show; null clears the label.</summary>
    public void SetObservable(IProgressBarObservable? observable)
    {
        _observable?.OnValueChanged -= OnValueChanged;
        _observable = observable;
        observable?.OnValueChanged += OnValueChanged;
        OnValueChanged(0);
    }

    protected virtual void OnValueChanged(int previous) => label.Text =
        _observable is null ? "" : string.Format(CultureInfo.CurrentCulture, formatString, _observable.Value, _observable.MaxValue);

    protected override void Destroyed() => _observable?.OnValueChanged -= OnValueChanged;
}
