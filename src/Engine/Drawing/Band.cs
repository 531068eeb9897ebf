using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// A strip of triangles with soft sides, built row by row. It takes room for the largest possible number of rows and gives the rest back.
/// </summary>
readonly ref struct Band
{
    readonly Painter _painter;
    readonly Painter.Patch _patch;

    internal Band(Painter painter, int mostRows)
    {
        _painter = painter;
        _patch = painter.TakePlain(mostRows * 4, (mostRows - 1) * 18);
    }

    internal ushort First => _patch.First;

    /// <summary>Adds a row. The strip is solid between left and right, and fades out along the given offsets.</summary>
    internal void Add(ref int row, Vector2 left, Vector2 leftFade, Vector2 right, Vector2 rightFade, uint color)
    {
        var v = _patch.Vertices.Slice(row * 4, 4);
        v[0] = new Vertex(_painter.ToPixels(left + leftFade), Painter.White, 0);
        v[1] = new Vertex(_painter.ToPixels(left), Painter.White, color);
        v[2] = new Vertex(_painter.ToPixels(right), Painter.White, color);
        v[3] = new Vertex(_painter.ToPixels(right + rightFade), Painter.White, 0);
        row++;
    }

    internal void End(int rows)
    {
        rows = Math.Max(1, rows);
        Painter.StripIndices(_patch, rows, 4);
        _painter.GiveBack(_patch.Vertices.Length - rows * 4, _patch.Indices.Length - (rows - 1) * 18);
    }
}
