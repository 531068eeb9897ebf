using System.Runtime.InteropServices;

namespace Spindrift.Engine;

public sealed partial class Painter
{
    /// <summary>Draws finished quads, four vertices in order around each.</summary>
    public void Quads(ReadOnlySpan<Vertex> vertices)
    {
        // A draw call's indices have 16 bits, so very long texts are drawn in several.
        const int Most = MostVerticesOfACall / 4 * 4;
        for (; vertices.Length > Most; vertices = vertices[Most..]) Quads(vertices[..Most]);
        vertices.CopyTo(TakeQuads(vertices.Length / 4));
    }

    /// <summary>Takes room for quads, which must be filled completely.</summary>
    public Span<Vertex> TakeQuads(int count)
    {
        var patch = Take(count * 4, count * 6);
        var first = patch.First;
        foreach (ref var quad in MemoryMarshal.Cast<ushort, SixIndices>(patch.Indices))
        {
            quad = new SixIndices(first, (ushort)(first + 1), (ushort)(first + 2), first, (ushort)(first + 2), (ushort)(first + 3));
            first += 4;
        }
        return patch.Vertices;
    }

    [StructLayout(LayoutKind.Sequential)]
    readonly record struct SixIndices(ushort A, ushort B, ushort C, ushort D, ushort E, ushort F);
}
