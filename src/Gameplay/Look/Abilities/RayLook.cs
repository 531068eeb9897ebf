/*
 * Draws a beam that Shoot starts and that lasts 0.6 seconds. Update moves _age from 0 to 1, and at
 * 1, also the state before the first shot and after Hide, nothing is drawn. Draw reads the
 * source's position each time, so the beam's root follows a moving object while its direction
 * stays fixed.
 */
using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>A beam that shoots out of an object, stays bright for a moment and thins out.</summary>
public sealed class RayLook : Drawable
{
    const float Seconds = 0.6f, Longest = 40;

    SceneObject? _source;
    Vector2 _direction;
    Color _color;
    float _speed, _age = 1;

    public RayLook() => Sorting = SortingLayer.Effects;

    /// <param name="speed">World units per second.</param>
    public void Shoot(SceneObject source, Vector3 direction, float speed, Color color) =>
        (_source, _direction, _speed, _color, _age) = (source, new Vector2(direction.X, direction.Y), speed, color, 0);

    public void Hide() => _age = 1;

    protected override void Update()
    {
        if (_age < 1) _age = MathF.Min(1, _age + Time.Delta / Seconds);
    }

    protected override void Draw(Painter painter)
    {
        if (_age >= 1 || _source.Live() is not { } source) return;
        var at = source.WorldPosition;
        var from = new Vector2(at.X, at.Y) + _direction * 0.3f;
        // The distance covered so far: 15 units at speed 50 and age 0.5. The limits of 0.5 and 40
        // hold for a direction of length 1, which is not normalised here.
        var to = from + _direction * MathF.Min(Longest, MathF.Max(0.5f, _speed * _age * Seconds));
        // Opens to nearly full width in the first eighth of the time, then thins out: 0.75 at age
        // 0.5 and 0 at the end.
        var width = MathF.Min(1, _age * 8) * (1 - _age * _age);
        painter.Line(from, to, 1.5f * width, Paint.Light(_color, 0.12f));
        painter.Line(from, to, 0.8f * width, Paint.Light(_color, 0.28f));
        painter.Line(from, to, 0.38f * width, Paint.Light(_color, 0.7f));
        painter.Line(from, to, 0.16f * width, Paint.Light(Palette.White));
        painter.Glow(from, 1.6f * width, Paint.Light(_color, 0.8f));
    }
}
