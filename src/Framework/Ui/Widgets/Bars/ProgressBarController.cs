using System.Globalization;
using System.Numerics;

namespace Spindrift.Framework;

/// <summary>
/// A progress bar with a caption and optional objects along it: <c>_bar.At(40, 90, 500, 38, _bar.Caption(30))</c>. It uses the
/// <see cref="BarFace"/> on its object, or adds one if there is neither that nor a slider.
/// </summary>
public partial class ProgressBarController : Component
{
    public BarFace? face;

    /// <summary>Used for a bar made of pictures. It receives the absolute value if it uses whole numbers, otherwise the fraction.</summary>
    public Slider? slider;

    /// <summary>{0} is the absolute value, {1} the maximum, {2} the fraction.</summary>
    public string textFormatString = "{0}/{1}";

    /// <summary>Show the caption.</summary>
    public IText? textFormat, formatText;

    /// <summary>Show the maximum.</summary>
    public IText? maxProgressText, maxProgress;

    public bool roundAbsoluteUp;

    [Stored] int _maxValue = 100, _absolute;
    [Stored] float _fraction;
    (string Format, int Absolute, int Most, float Fraction) _written;
    IProgressBarObservable? _observable;
    bool _isInitialized;

    /// <summary>The filled fraction, from 0 to 1.</summary>
    public virtual float CurrentValue
    {
        get => _fraction;
        set
        {
            (_fraction, _absolute) = (value, AbsoluteOf(value));
            UpdateView();
        }
    }

    public virtual int CurrentAbsoluteValue
    {
        get => _absolute;
        set
        {
            (_fraction, _absolute) = (FractionOf(value), value);
            UpdateView();
        }
    }

    /// <summary>The maximum. Changing it keeps the absolute value.</summary>
    public virtual int MaxValue
    {
        get => _maxValue;
        set
        {
            _maxValue = value;
            CurrentAbsoluteValue = _absolute;
        }
    }

    public float SliderMaxValue
    {
        get => slider?.Highest ?? 0;
        set => slider?.Highest = value;
    }

    public float FillAreaWidth => FillArea.Width;

    /// <summary>The left end of the filled area, relative to this object.</summary>
    public virtual Vector3 ZeroPosition => new(FillArea.X, FillArea.Centre.Y, 0);

    public virtual Vector3 HundredPosition => ZeroPosition + new Vector3(FillAreaWidth, 0, 0);

    Rect FillArea
    {
        get
        {
            Init();
            var area = slider?.Bar?.Parent ?? face?.Object;
            if (area?.Box is not { } box) return default;
            var rect = box.Rect.Grown(area == face?.Object ? -face.Inset : 0);
            for (var o = area; o != null && o != Object; o = o.Parent)
                rect = rect with { X = rect.X + o.Position.X, Y = rect.Y + o.Position.Y };
            return rect;
        }
    }

    /// <summary>Creates a caption centred in its parent.</summary>
    public SceneObject Caption(float size)
    {
        var label = Fonts.Number(size, Palette.White).Lifted().Says();
        formatText = label;
        Write();
        return label.In(Box.Fill());
    }

    /// <summary>Observes a value: shows it at once, and animates later changes. Null stops observing.</summary>
    public void SetObservable(IProgressBarObservable? observable)
    {
        _observable?.OnValueChanged -= OnObservedChange;
        _observable = observable;
        if (observable is null) return;
        CurrentAbsoluteValue = observable.Value;
        MaxValue = observable.MaxValue;
        observable.OnValueChanged += OnObservedChange;
    }

    public void UpdateView()
    {
        Init();
        if (_written != Wording) Write();
        face?.Value = _fraction;
        slider.Live()?.Value = slider!.IsWhole ? _absolute : _fraction;
    }

    public void Init()
    {
        if (_isInitialized || Object is null) return;
        _isInitialized = true;
        face ??= Object.Get<BarFace>() ?? (slider is null ? Object.AddNew<BarFace>() : null);
        animateObjects?.Off();
    }

    protected override void Wake()
    {
        _written = default;         // the labels may have been assigned after the values
        UpdateView();
    }

    protected override void Destroyed() => SetObservable(null);

    /// <summary>Everything that the caption depends on, so that its text is created only when it changes.</summary>
    (string, int, int, float) Wording => (textFormatString, _absolute, _maxValue, textFormatString.Contains("{2") ? _fraction : 0);

    void Write()
    {
        _written = Wording;
        if ((textFormat ?? formatText) != null)
            Show(textFormat, formatText, string.Format(CultureInfo.CurrentCulture, textFormatString, _absolute, _maxValue, _fraction));
        if ((maxProgressText ?? maxProgress) != null) Show(maxProgressText, maxProgress, _maxValue.ToString(CultureInfo.InvariantCulture));

        static void Show(IText? one, IText? other, string text)
        {
            one.Live()?.Text = text;
            other.Live()?.Text = text;
        }
    }

    void OnObservedChange(int previous)
    {
        if (previous != _observable!.Value) AnimateInAbsoluteValues(previous, _observable.Value);
    }

    float FractionOf(int absolute) => _maxValue == 0 ? 0 : (float)absolute / _maxValue;

    int AbsoluteOf(float fraction)
    {
        // Rounding errors: 0.53 is slightly less than 53 of 100.
        var nearest = (int)Math.Round((double)_maxValue * fraction);
        if (FractionOf(nearest) == fraction) return nearest;
        return (int)(roundAbsoluteUp ? MathF.Ceiling(_maxValue * fraction) : MathF.Floor(_maxValue * fraction));
    }
}
