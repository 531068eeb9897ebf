using System.Runtime.InteropServices;

namespace Spindrift.Engine;

public sealed partial class Painter
{
    /// <summary>A point in the frame's buffers, to return to.</summary>
    internal readonly record struct Mark(int Calls, int Vertices, int Indices);

    readonly List<DrawCall> _oldCalls = [];
    readonly List<Vertex> _oldVertices = [];
    readonly List<ushort> _oldIndices = [];

    /// <summary>Draws a triangle whose corners are in pixels already.</summary>
    public void Triangle(in Vertex a, in Vertex b, in Vertex c)
    {
        var patch = Take(3, 3);
        (patch.Vertices[0], patch.Vertices[1], patch.Vertices[2]) = (a, b, c);
        for (var i = 0; i < 3; i++) patch.Indices[i] = (ushort)(patch.First + i);
    }

    internal Mark MarkHere()
    {
        Close();
        return new Mark(_calls.Count, _vertexCount, _indexCount);
    }

    /// <summary>Removes all that was drawn since the mark, and draws it again through the filter.</summary>
    internal void Rewrite(Mark since, ITriangleFilter filter)
    {
        Close();
        Keep(_oldCalls, Calls[since.Calls..]);
        Keep(_oldVertices, Vertices[since.Vertices..]);
        Keep(_oldIndices, Indices[since.Indices..]);
        CollectionsMarshal.SetCount(_calls, since.Calls);
        (_vertexCount, _indexCount) = (since.Vertices, since.Indices);
        Close();
        var (texture, clip) = (_texture, Clip);
        foreach (var call in _oldCalls)
        {
            (_texture, Clip) = (call.Texture, call.Clip);
            var vertices = CollectionsMarshal.AsSpan(_oldVertices)[(call.FirstVertex - since.Vertices)..];
            var indices = CollectionsMarshal.AsSpan(_oldIndices).Slice(call.FirstIndex - since.Indices, call.IndexCount);
            for (var i = 0; i < indices.Length; i += 3)
                filter.Rewrite(this, vertices[indices[i]], vertices[indices[i + 1]], vertices[indices[i + 2]]);
        }
        (_texture, Clip) = (texture, clip);
    }

    static void Keep<T>(List<T> copy, ReadOnlySpan<T> items)
    {
        copy.Clear();
        copy.AddRange(items);
    }
}
