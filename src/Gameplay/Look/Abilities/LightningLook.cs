/*
 * Draws a jagged line through points that Begin and Add collect, and fades it out after the last
 * one. Begin has to come first, since it sets the colour and the time that each point grants. Draw
 * works out the jagged shape anew each time from the stored points.
 */
using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>A trembling line of lightning through a few points.</summary>
public sealed class LightningLook : Drawable
{
    const int MostPoints = 24, Breaks = 4;

    readonly Vector2[] _points = new Vector2[MostPoints];
    int _count;
    float _shown, _left;
    Color _color;

    public LightningLook() => Sorting = SortingLayer.Effects;

    /// <summary>Starts a new line. Each further point keeps it alight for the given number of seconds.</summary>
    public void Begin(Vector3 from, float seconds, Color color)
    {
        (_shown, _color, _count) = (seconds, color, 0);
        Add(from);
    }

    public void Add(Vector3 point)
    {
        _left = _shown;
        // Points beyond the 24th are dropped, yet they still renew the time above.
        if (_count < MostPoints) _points[_count++] = new Vector2(point.X, point.Y);
    }

    public void Hide() => _left = 0;

    protected override void Update()
    {
        if (_left > 0) _left -= Time.Delta;
    }

    protected override void Draw(Painter painter)
    {
        if (_left <= 0 || _count < 2) return;
        Span<Vector2> line = stackalloc Vector2[(MostPoints - 1) * Breaks + 1];
        // The shape changes thirty times a second.
        var dice = (uint)(Time.Now * 30) * 747796405u + 1;
        var n = 0;
        for (var i = 0; i < _count - 1; i++)
        {
            Vector2 from = _points[i], way = _points[i + 1] - from;
            // At right angles to the segment and 0.16 of its length, so a break in a segment of 2
            // units strays by at most 0.32.
            var side = new Vector2(-way.Y, way.X) * 0.16f;
            line[n++] = from;
            for (var k = 1; k < Breaks; k++) line[n++] = from + way * ((float)k / Breaks) + side * Next(ref dice);
        }
        // Each segment writes only its start and its three breaks, so the last point is still
        // missing here. At most this makes 23 * 4 + 1 = 93 points, the size of the buffer.
        line[n++] = _points[_count - 1];
        // Full brightness until 62.5% of the time is left, then an even fall: 0.4 at 25%.
        var light = MathF.Min(1, _left / _shown * 1.6f);
        painter.Line(line[..n], 0.5f, Paint.Light(_color, 0.18f * light));
        painter.Line(line[..n], 0.22f, Paint.Light(_color, 0.55f * light));
        painter.Line(line[..n], 0.08f, Paint.Light(Palette.White, light));
    }

    /// <summary>A random number from -1 to 1.</summary>
    static float Next(ref uint dice)
    {
        dice ^= dice << 13;
        dice ^= dice >> 17;
        dice ^= dice << 5;
        return (dice & 0xFFFF) / 32768f - 1;
    }
}
