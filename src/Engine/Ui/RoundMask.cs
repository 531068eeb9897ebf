using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// A mask with round corners, up to a circle, that turns with its box. It cuts every triangle below it, so keep those few.
/// </summary>
public sealed class RoundMask : Mask, ITouchFilter
{
    /// <summary>Radius of the corners. By default they are as round as possible.</summary>
    public float Radius = float.MaxValue;

    readonly Scissors _scissors = new(keepsInside: true);

    internal void Cut(Painter painter, Painter.Mark since)
    {
        _scissors.Follow(Object.Box!.Rect, Radius, View.Flat(Object.World));
        painter.Rewrite(since, _scissors);
    }

    bool ITouchFilter.Takes(Vector2 pixel) => Object.Box!.FromScreen(pixel) is { } point && Scissors.Holds(Object.Box.Rect, Radius, point);
}
