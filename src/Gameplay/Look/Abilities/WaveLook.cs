/*
 * Draws a ring that Run places in the world and that grows to a given radius while it fades.
 * Nothing is drawn once _age is 1, which is also the initial state and what Hide sets.
 */
using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>A circle of light that runs outwards once and shows how far something reaches.</summary>
public sealed class WaveLook : Drawable
{
    Color _color;
    float _to, _seconds, _age = 1;

    public WaveLook() => Sorting = SortingLayer.Effects;

    public void Run(Vector3 from, float to, float seconds, Color color)
    {
        Object.WorldPosition = from;
        (_to, _seconds, _color, _age) = (to, seconds, color, 0);
    }

    public void Hide() => _age = 1;

    protected override void Update()
    {
        if (_age < 1) _age = MathF.Min(1, _age + Time.Delta / _seconds);
    }

    protected override void Draw(Painter painter)
    {
        if (_age >= 1) return;
        // Grows quickly at first, then slows down: at half the time the radius is 75% of _to and
        // the light 0.375.
        var radius = _to * (1 - (1 - _age) * (1 - _age));
        var light = (1 - _age) * (1 - _age * _age);
        // Each soft ring is moved inwards by half its width, so its outer edge lies on the radius.
        painter.Ring(Vector2.Zero, radius - 0.3f, 0.6f, Paint.Light(_color, 0.22f * light));
        painter.Ring(Vector2.Zero, radius - 0.1f, 0.2f, Paint.Light(_color, 0.5f * light));
        painter.Ring(Vector2.Zero, radius, 0.07f, Paint.Light(Palette.White, 0.85f * light));
    }
}
