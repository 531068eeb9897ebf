using System.Numerics;

namespace Spindrift.Engine;

/// <summary>The radii of a rectangle's corners.</summary>
public readonly record struct Corners(float TopLeft, float TopRight, float BottomRight, float BottomLeft)
{
    public static implicit operator Corners(float radius) => new(radius, radius, radius, radius);

    /// <summary>Round at the top only, for headings.</summary>
    public static Corners Top(float radius) => new(radius, radius, 0, 0);

    public Corners Grown(float by) => new(Grow(TopLeft, by), Grow(TopRight, by), Grow(BottomRight, by), Grow(BottomLeft, by));

    /// <summary>The same corners, limited to what a rectangle of that size has room for.</summary>
    internal Corners Within(float width, float height)
    {
        var most = MathF.Min(width, height) / 2;
        return new(Fit(TopLeft, most), Fit(TopRight, most), Fit(BottomRight, most), Fit(BottomLeft, most));
    }

    static float Grow(float radius, float by) => radius <= 0 ? 0 : MathF.Max(0, radius + by);

    static float Fit(float radius, float most) => Math.Clamp(radius, 0, most);
}

/// <summary>Shapes with round corners. Their edges are one pixel soft at any scale.</summary>
public sealed partial class Painter
{
    const int MostSteps = 24;

    /// <summary>Directions to the corners of a rectangle, counter-clockwise from the upper right one.</summary>
    static readonly Vector2[] s_corners = [new(1, 1), new(-1, 1), new(-1, -1), new(1, -1)];

    /// <summary>Draws a filled rectangle with round corners.</summary>
    public void Round(Rect area, in Corners corners, in Paint paint)
    {
        if (area.Width <= 0 || area.Height <= 0 || paint.IsClear || Alpha <= 0) return;
        var c = corners.Within(area.Width, area.Height);
        var shade = paint.Fade(Alpha * Thin(area.Width) * Thin(area.Height));
        float top = MathF.Max(c.TopLeft, c.TopRight), bottom = MathF.Max(c.BottomLeft, c.BottomRight);
        Span<float> heights = stackalloc float[2 * MostSteps + 3];
        var count = 0;
        AddHeights(heights, ref count, area.Top, -top);
        var lower = count;
        AddHeights(heights, ref count, area.Y, bottom);
        heights[lower..count].Reverse();
        if (shade.Bend > 0) Insert(heights, ref count, area.Top - shade.Bend * area.Height);

        var soft = MathF.Min(Pixel, MathF.Min(area.Width, area.Height));
        var band = new Band(this, count);
        var rows = 0;
        for (var i = 0; i < count; i++)
        {
            var y = heights[i];
            Side(area, y, area.X, -1, c.TopLeft, c.BottomLeft, out var left, out var leftOut);
            Side(area, y, area.Right, 1, c.TopRight, c.BottomRight, out var right, out var rightOut);
            band.Add(ref rows, left - leftOut * (soft / 2), leftOut * ((soft + Pixel) / 2), right - rightOut * (soft / 2),
                rightOut * ((soft + Pixel) / 2), shade.At((area.Top - y) / area.Height));
        }
        band.End(rows);
        Lid(band.First);
        Lid((ushort)(band.First + (rows - 1) * 4));
    }

    public void Circle(Vector2 centre, float radius, in Paint paint) =>
        Round(new Rect(centre.X - radius, centre.Y - radius, radius * 2, radius * 2), radius, paint);

    /// <summary>Draws a line of the given width along the inside of a rectangle's edge.</summary>
    public void Frame(Rect area, in Corners corners, float width, in Paint paint)
    {
        width = MathF.Min(width, MathF.Min(area.Width, area.Height) / 2);
        if (width <= 0 || paint.IsClear || Alpha <= 0) return;
        var c = corners.Within(area.Width, area.Height);
        var shade = paint.Fade(Alpha * Thin(width));
        var band = new Band(this, 4 * (MostSteps + 1) + 1);
        var rows = 0;
        float half = MathF.Min(Pixel, width) / 2, outer = half, inner = width - half;
        Corner(band, ref rows, area, s_corners[0], c.TopRight, outer, inner, shade);
        Corner(band, ref rows, area, s_corners[1], c.TopLeft, outer, inner, shade);
        Corner(band, ref rows, area, s_corners[2], c.BottomLeft, outer, inner, shade);
        Corner(band, ref rows, area, s_corners[3], c.BottomRight, outer, inner, shade);
        Corner(band, ref rows, area, s_corners[0], c.TopRight, outer, inner, shade, onlyFirst: true);
        band.End(rows);
    }

    /// <summary>The share of a pixel that something of this size covers, at most 1.</summary>
    float Thin(float size) => MathF.Min(1, size / Pixel);

    /// <summary>The number of straight pieces that a quarter of a circle needs to look round.</summary>
    int StepsOf(float radius) => radius <= Pixel / 2 ? 0 : Math.Clamp((int)(1.4f * MathF.Sqrt(radius / Pixel)) + 1, 2, MostSteps);

    /// <summary>Adds the heights at which the outline of a corner bends, from the edge inwards.</summary>
    void AddHeights(Span<float> heights, ref int count, float edge, float radius)
    {
        var steps = StepsOf(MathF.Abs(radius));
        heights[count++] = edge;
        for (var i = 1; i <= steps; i++) heights[count++] = edge + radius * (1 - MathF.Cos(i * MathF.PI / 2 / steps));
    }

    static void Insert(Span<float> heights, ref int count, float height)
    {
        var i = count++;
        for (; i > 0 && heights[i - 1] < height; i--) heights[i] = heights[i - 1];
        heights[i] = height;
    }

    /// <summary>Finds the left or right outline at a height, and the direction out of the shape there.</summary>
    static void Side(Rect area, float y, float edge, float way, float topRadius, float bottomRadius, out Vector2 at, out Vector2 outwards)
    {
        var isTop = y > area.Y + area.Height / 2;
        var radius = isTop ? topRadius : bottomRadius;
        var up = isTop ? 1 : -1;
        var beyond = isTop ? y - (area.Top - radius) : area.Y + radius - y;
        if (radius <= 0)
        {
            at = new Vector2(edge, y);
            outwards = new Vector2(way, beyond >= 0 ? up : 0);
            return;
        }
        var sine = Math.Clamp(beyond / radius, 0, 1);
        var cosine = MathF.Sqrt(1 - sine * sine);
        at = new Vector2(edge - way * radius * (1 - cosine), y);
        outwards = new Vector2(way * cosine, up * sine);
    }

    /// <summary>Closes the soft edge above the first row of a band, or below its last one.</summary>
    void Lid(ushort row)
    {
        var lid = Take(0, 6).Indices;
        lid[0] = row;
        lid[1] = (ushort)(row + 1);
        lid[2] = (ushort)(row + 2);
        lid[3] = row;
        lid[4] = (ushort)(row + 2);
        lid[5] = (ushort)(row + 3);
    }

    void Corner(
        in Band band, ref int rows, Rect area, Vector2 way, float radius, float outer, float inner, in Paint paint, bool onlyFirst = false)
    {
        var steps = StepsOf(radius);
        var centre = area.Centre + way * area.Size / 2 - way * radius;
        for (var i = 0; i <= (onlyFirst ? 0 : steps); i++)
        {
            var outwards = steps == 0 ? way : Turn(way, (float)i / steps);
            var full = Inset(centre, way, outwards, radius, outer);
            var inside = Inset(centre, way, outwards, radius, inner);
            var color = paint.IsFlat ? paint.Top : paint.At((area.Top - full.Y) / area.Height);
            band.Add(ref rows, full, outwards * Pixel, inside, outwards * -Pixel, color);
        }
    }

    /// <summary>The outward direction at a round corner, at a share of the way from one side to the next.</summary>
    static Vector2 Turn(Vector2 way, float share)
    {
        // Two of the corners begin at their upright side, the two between them at their level one.
        var begin = way.X == way.Y ? new Vector2(way.X, 0) : new Vector2(0, way.Y);
        var (sine, cosine) = MathF.SinCos(share * MathF.PI / 2);
        return begin * cosine + (way - begin) * sine;
    }

    /// <summary>A point inside a corner. Deeper than its radius the corner is no longer round.</summary>
    static Vector2 Inset(Vector2 centre, Vector2 way, Vector2 outwards, float radius, float depth) =>
        centre + (radius > depth ? outwards : way) * (radius - depth);
}
