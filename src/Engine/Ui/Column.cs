using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Arranges children below each other, from top to bottom.</summary>
public sealed class Column : Arrangement
{
    public float Spacing { get; set => Set(ref field, value); }

    public Pack Pack { get; set => Set(ref field, value); } = Pack.Middle;

    public override float WantedWidth
    {
        get
        {
            var width = 0f;
            for (var i = -1; Next(ref i) is { } child;) width = Math.Max(width, child.NaturalWidth);
            return width + Padding.Size.X;
        }
    }

    public override float WantedHeight(float width)
    {
        var inner = width - Padding.Size.X;
        var height = 0f;
        var count = 0;
        for (var i = -1; Next(ref i) is { } child; count++) height += child.NaturalHeight(inner);
        return height + Spacing * Math.Max(0, count - 1) + Padding.Size.Y;
    }

    internal override void Arrange(Vector2 size)
    {
        var inner = Padding.Cut(new Rect(0, 0, size.X, size.Y));
        int count = 0, stretching = 0;
        var left = inner.Height;
        for (var i = -1; Next(ref i) is { } child; count++)
        {
            if (child.StretchesUp) stretching++;
            else left -= child.NaturalHeight(inner.Width);
        }
        var (share, before, between) = Spread.Out(Pack, left, Spacing, count, stretching);
        var y = inner.Top - before;
        for (var i = -1; Next(ref i) is { } child;)
        {
            var height = child.StretchesUp ? share : child.NaturalHeight(inner.Width);
            child.PutInto(new Rect(inner.X, y - height, inner.Width, height));
            y -= height + between;
        }
    }
}
