/*
 * Draws progress by scaling and moving one sprite over another. A new value goes from
 * SetValueAction through GetSliderValue, which a subclass can override to draw something else than
 * the stored value, to SetSliderValue. That method combines SliderSize and SliderPosition and
 * corrects the result for the pivots of both sprites.
 */
using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>A progress bar in the world, made of two sprites with the same parent. It shrinks towards the left or the top.</summary>
public class NonUIProgressBar : AbstractSlider
{
    public required SpriteRenderer background;
    public SpriteRenderer? slider;
    public Direction direction;

    bool IsHorizontal => direction == Direction.Horizontal;

    public void SetSliderValue(float value)
    {
        // An empty sprite or a maximum of zero would cause a division by zero below, so the slider
        // is then left as it is.
        if (slider is not { Area.Size: { X: > 0, Y: > 0 } unscaled } || MaxValue <= 0) return;
        slider.Object.Scale = new Vector3(SliderSize(value / MaxValue) / unscaled, 1);
        // Must follow the scaling, since ToMiddle(slider) depends on the new scale.
        slider.Object.Position = SliderPosition(value / MaxValue) + ToMiddle(background) - ToMiddle(slider);
    }

    public Vector3 SliderPosition(float progress)
    {
        // Half of the unfilled length. With a width of 200 and progress 0.25 it is 75, so the
        // filled 50 span from -100 to -50 around the middle, flush with the left edge.
        var shift = SizeOf(background) * ((1 - progress) / 2);
        return background.Object.Position + (IsHorizontal ? new Vector3(-shift.X, 0, 0) : new Vector3(0, shift.Y, 0));
    }

    public Vector2 SliderSize(float progress)
    {
        Vector2 own = SizeOf(slider ?? background), filled = SizeOf(background) * progress;
        return IsHorizontal ? own with { X = filled.X } : own with { Y = filled.Y };
    }

    protected virtual float GetSliderValue(float value) => value;

    protected override float SetValueAction(float value)
    {
        SetSliderValue(GetSliderValue(value));
        return value;
    }

    /// <summary>The distance from the sprite's pivot to its centre.</summary>
    static Vector3 ToMiddle(SpriteRenderer sprite) => new Vector3(sprite.Area.Centre, 0) * sprite.Object.Scale;

    static Vector2 SizeOf(SpriteRenderer sprite) => sprite.Area.Size * sprite.Object.Scale.AsVector2();
}
