using System.Numerics;

namespace Spindrift.Engine;

/// <summary>A value between two ends, set by dragging or, as a progress bar, by code alone.</summary>
public sealed class Slider : Control, IDragHandler
{
    [Stored] float _value;

    public float Lowest { get; set => Set(ref field, value); }

    public float Highest { get; set => Set(ref field, value); } = 1;

    /// <summary>Whether it only takes whole numbers.</summary>
    public bool IsWhole;

    /// <summary>Stretched from the left end to the value.</summary>
    public SceneObject? Bar;

    /// <summary>Placed at the value.</summary>
    public SceneObject? Knob;

    public Action<float>? Changed;

    public float Value
    {
        get => _value;
        set
        {
            if (Show(value) && IsAwake) Events.Tell(Changed, _value);
        }
    }

    /// <summary>The value as a share of its range, 0 to 1.</summary>
    public float Share => Highest > Lowest ? Math.Clamp((_value - Lowest) / (Highest - Lowest), 0, 1) : 0;

    public void SetQuietly(float value) => Show(value);

    protected internal override void Wake() => Place();

    protected override void Pressed(Pointer finger) => Follow(finger);

    bool IDragHandler.Wants(Pointer finger) => MathF.Abs(finger.At.X - finger.Start.X) >= MathF.Abs(finger.At.Y - finger.Start.Y);

    void IDragHandler.Drag(Pointer finger) => Follow(finger);

    void Follow(Pointer finger)
    {
        if (!IsUsable || Object.Box is not { } box || box.FromScreen(finger.At) is not { } at) return;
        Value = Lowest + (Highest - Lowest) * Math.Clamp((at.X - box.Rect.X) / Math.Max(1, box.Rect.Width), 0, 1);
    }

    bool Show(float value)
    {
        if (IsWhole) value = MathF.Round(value);
        if (IsAwake) value = Math.Clamp(value, Lowest, Math.Max(Lowest, Highest));
        if (value == _value) return false;
        _value = value;
        Place();
        return true;
    }

    void Place()
    {
        if (Bar?.Box is { } bar) bar.AnchorMax = new Vector2(Share, bar.AnchorMax.Y);
        if (Knob?.Box is { } knob) (knob.AnchorMin, knob.AnchorMax) = (new(Share, knob.AnchorMin.Y), new(Share, knob.AnchorMax.Y));
    }

    void Set(ref float field, float value)
    {
        field = value;
        Place();
    }
}
