using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Arranges children side by side, from left to right.</summary>
public sealed class Row : Arrangement
{
    public float Spacing { get; set => Set(ref field, value); }

    public Pack Pack { get; set => Set(ref field, value); } = Pack.Middle;

    public override float WantedWidth
    {
        get
        {
            var width = 0f;
            var count = 0;
            for (var i = -1; Next(ref i) is { } child; count++) width += child.NaturalWidth;
            return width + Spacing * Math.Max(0, count - 1) + Padding.Size.X;
        }
    }

    public override float WantedHeight(float width)
    {
        var room = new Room(this, width);
        var height = 0f;
        for (var i = -1; Next(ref i) is { } child;) height = Math.Max(height, child.NaturalHeight(room.Of(child)));
        return height + Padding.Size.Y;
    }

    internal override void Arrange(Vector2 size)
    {
        var room = new Room(this, size.X);
        var inner = Padding.Cut(new Rect(0, 0, size.X, size.Y));
        var x = inner.X + room.Before;
        for (var i = -1; Next(ref i) is { } child;)
        {
            var width = room.Of(child);
            child.PutInto(new Rect(x, inner.Y, width, inner.Height));
            x += width + room.Between;
        }
    }

    /// <summary>How the width is divided.</summary>
    readonly struct Room
    {
        readonly float _share;
        internal readonly float Before, Between;

        internal Room(Row row, float width)
        {
            int count = 0, stretching = 0;
            var left = width - row.Padding.Size.X;
            for (var i = -1; row.Next(ref i) is { } child; count++)
            {
                if (child.StretchesAcross) stretching++;
                else left -= child.NaturalWidth;
            }
            (_share, Before, Between) = Spread.Out(row.Pack, left, row.Spacing, count, stretching);
        }

        internal float Of(Box child) => child.StretchesAcross ? _share : child.NaturalWidth;
    }
}

static class Spread
{
    /// <summary>
    /// Divides the remaining width: the share of each stretching child, the space before the first child and the space between two.
    /// </summary>
    internal static (float Share, float Before, float Between) Out(Pack pack, float left, float spacing, int count, int stretching)
    {
        left -= spacing * Math.Max(0, count - 1);
        if (stretching > 0) return (Math.Max(0, left / stretching), 0, spacing);
        return pack switch
        {
            Pack.Start => (0, 0, spacing),
            Pack.End => (0, left, spacing),
            Pack.Apart when count > 1 && left > 0 => (0, 0, spacing + left / (count - 1)),
            _ => (0, left / 2, spacing),
        };
    }
}
