namespace Spindrift.Lobby;

/// <summary>
/// Lays a <see cref="Rainbow"/> over everything that its object draws. Triangles are cut only where a colour of the rainbow stands, since
/// the blend between two colours is even within a triangle.
/// </summary>
public sealed class RainbowGradient : MeshEffect
{
    /// <summary>The most colour bands in a triangle. Beyond that, as in a tiny box, only its corners are coloured.</summary>
    const int MostBands = 64;

    public readonly Rainbow rainbow = new();

    public override void Prepare(Painter painter) => rainbow.Lay(Object);

    public override void Rewrite(Painter painter, in Vertex a, in Vertex b, in Vertex c)
    {
        if (rainbow.colors.Length == 0)
        {
            painter.Triangle(a, b, c);
            return;
        }
        Corner low = Of(a), middle = Of(b), high = Of(c);
        if (low.Stop > middle.Stop) (low, middle) = (middle, low);
        if (middle.Stop > high.Stop) (middle, high) = (high, middle);
        if (low.Stop > middle.Stop) (low, middle) = (middle, low);
        if (MathF.Floor(low.Stop) + 1 >= high.Stop || high.Stop - low.Stop > MostBands)
        {
            painter.Triangle(Tinted(low), Tinted(middle), Tinted(high));
            return;
        }
        DrawBands(painter, low, middle, low, high);
        DrawBands(painter, middle, high, low, high);
    }

    /// <summary>Draws the part of a triangle between one of its short edges and the long one.</summary>
    void DrawBands(Painter painter, in Corner from, in Corner to, in Corner low, in Corner high)
    {
        Vertex near = Tinted(from), far = Tinted(Along(low, high, from.Stop));
        for (var stop = from.Stop; stop < to.Stop;)
        {
            stop = MathF.Min(to.Stop, MathF.Max(MathF.Floor(stop) + 1, MathF.BitIncrement(stop)));
            Vertex nextNear = Tinted(Along(from, to, stop)), nextFar = Tinted(Along(low, high, stop));
            painter.Triangle(near, far, nextFar);
            painter.Triangle(near, nextFar, nextNear);
            (near, far) = (nextNear, nextFar);
        }
    }

    static Corner Along(in Corner a, in Corner b, float stop) =>
        new(Vertex.Between(a.Vertex, b.Vertex, (stop - a.Stop) / (b.Stop - a.Stop)), stop);

    Corner Of(in Vertex vertex) => new(vertex, rainbow.At(vertex.Place) * rainbow.colors.Length);

    Vertex Tinted(in Corner corner)
    {
        var (own, tint, product) = (corner.Vertex.Color, Ink.Pack(rainbow.Sample(corner.Stop / rainbow.colors.Length)), 0u);
        for (var shift = 0; shift < 32; shift += 8) product |= ((own >> shift & 255) * (tint >> shift & 255) + 127) / 255 << shift;
        return corner.Vertex with { Color = product };
    }

    /// <param name="Stop">The position in the list of colours. At whole numbers a colour is pure.</param>
    readonly record struct Corner(Vertex Vertex, float Stop);
}
