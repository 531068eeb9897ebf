using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Draws rotated pictures of the field's texture, in pixels. It must fill the whole patch that it is given, with four vertices and six
/// indices for each picture.
/// </summary>
ref struct Stamps(Painter.Patch patch)
{
    readonly Painter.Patch _patch = patch;
    int _next;

    /// <summary>
    /// Adds a shape whose top points along <paramref name="up"/>, a vector of half the shape's height. <paramref name="half"/> is half the
    /// width.
    /// </summary>
    public void Add(FieldSheet.Shape shape, Vector2 at, Vector2 up, float half, uint color)
    {
        var tile = shape.Tile(2 * MathF.Min(half, up.Length()), out var growth);
        Add(tile, at, up * growth, half * growth, color);
    }

    /// <summary>Adds a tile, placed like a shape.</summary>
    public void Add(Rect tile, Vector2 at, Vector2 up, float half, uint color)
    {
        var side = Vector2.Normalize(new Vector2(up.Y, -up.X)) * half;
        var vertices = _patch.Vertices.Slice(_next * 4, 4);
        vertices[0] = new Vertex(at - side - up, new Vector2(tile.X, tile.Top), color);
        vertices[1] = new Vertex(at + side - up, new Vector2(tile.Right, tile.Top), color);
        vertices[2] = new Vertex(at + side + up, new Vector2(tile.Right, tile.Y), color);
        vertices[3] = new Vertex(at - side + up, new Vector2(tile.X, tile.Y), color);
        var indices = _patch.Indices.Slice(_next * 6, 6);
        var first = _patch.First + _next * 4;
        indices[0] = indices[3] = (ushort)first;
        indices[1] = (ushort)(first + 1);
        indices[2] = indices[4] = (ushort)(first + 2);
        indices[5] = (ushort)(first + 3);
        _next++;
    }
}
