using System.Numerics;

namespace Spindrift.Tests;

static class Coverage
{
    /// <summary>
    /// Pixels covered: the sum of the triangles' sizes, each times its mean alpha. Holes, folds and lost edges all show in it.
    /// </summary>
    public static float Of(Painter painter)
    {
        var sum = 0.0;
        foreach (var call in painter.Calls)
        {
            var vertices = painter.Vertices[call.FirstVertex..];
            var indices = painter.Indices.Slice(call.FirstIndex, call.IndexCount);
            for (var i = 0; i < indices.Length; i += 3)
            {
                Vertex a = vertices[indices[i]], b = vertices[indices[i + 1]], c = vertices[indices[i + 2]];
                var alpha = ((a.Color >> 24) + (b.Color >> 24) + (c.Color >> 24)) / (3 * 255.0);
                sum += alpha * Math.Abs(Vector2.Cross(b.Place - a.Place, c.Place - a.Place)) / 2;
            }
        }
        return (float)sum;
    }
}
