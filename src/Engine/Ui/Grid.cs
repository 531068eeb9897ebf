using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Arranges children in cells of one size, line by line from the top left.</summary>
public sealed class Grid : Arrangement
{
    /// <summary>Cells per line; 0 for as many as fit.</summary>
    public int Columns { get; set => Set(ref field, value); }

    /// <summary>Size of a cell. With a width of 0 the columns share the width of the box.</summary>
    public Vector2 Cell { get; set => Set(ref field, value); } = new(100);

    public Vector2 Spacing { get; set => Set(ref field, value); }

    /// <summary>Alignment of the last line when it is shorter. The others are always centred.</summary>
    public TextAlign LastLine { get; set => Set(ref field, value); }

    public override float WantedWidth
    {
        get
        {
            var columns = Columns > 0 ? Columns : Count;
            return columns * (Cell.X + Spacing.X) - (columns > 0 ? Spacing.X : 0) + Padding.Size.X;
        }
    }

    int Count
    {
        get
        {
            var count = 0;
            for (var i = -1; Next(ref i) != null;) count++;
            return count;
        }
    }

    public override float WantedHeight(float width)
    {
        var lines = (Count + ColumnsIn(width) - 1) / ColumnsIn(width);
        return lines * (Cell.Y + Spacing.Y) - (lines > 0 ? Spacing.Y : 0) + Padding.Size.Y;
    }

    internal override void Arrange(Vector2 size)
    {
        var inner = Padding.Cut(new Rect(0, 0, size.X, size.Y));
        var columns = ColumnsIn(size.X);
        var width = Cell.X > 0 ? Cell.X : Math.Max(0, (inner.Width - Spacing.X * (columns - 1)) / columns);
        var before = (inner.Width - columns * (width + Spacing.X) + Spacing.X) / 2;
        var (count, n) = (Count, 0);
        for (var i = -1; Next(ref i) is { } child; n++)
        {
            var (line, column) = Math.DivRem(n, columns);
            var missing = Math.Max(0, (line + 1) * columns - count);
            var indent = LastLine == TextAlign.Left ? 0 : LastLine == TextAlign.Right ? missing : missing / 2f;
            var x = inner.X + before + (column + indent) * (width + Spacing.X);
            child.PutInto(new Rect(x, inner.Top - Cell.Y - line * (Cell.Y + Spacing.Y), width, Cell.Y));
        }
    }

    int ColumnsIn(float width) =>
        Columns > 0 ? Columns : Math.Max(1, (int)((width - Padding.Size.X + Spacing.X + 0.01f) / Math.Max(1, Cell.X + Spacing.X)));
}
