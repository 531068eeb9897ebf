using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Spindrift.Engine;

/// <summary>
/// Collects the triangles of one frame. Drawables give local coordinates, which <see cref="Place"/>
/// turns into pixels. The buffers are reused, so steady drawing allocates nothing.
/// </summary>
public sealed partial class Painter
{
    const int MostVerticesOfACall = ushort.MaxValue;

    Vertex[] _vertices = new Vertex[1 << 14];
    ushort[] _indices = new ushort[1 << 16];
    int _vertexCount, _indexCount;
    readonly List<DrawCall> _calls = [];
    DrawCall _call;
    Texture? _texture;
    Matrix3x2 _place = Matrix3x2.Identity;

    public ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, _vertexCount);

    public ReadOnlySpan<ushort> Indices => _indices.AsSpan(0, _indexCount);

    public ReadOnlySpan<DrawCall> Calls => CollectionsMarshal.AsSpan(_calls);

    /// <summary>The transform from local coordinates to pixels.</summary>
    public Matrix3x2 Place
    {
        get => _place;
        set
        {
            _place = value;
            Pixel = 1 / MathF.Max(1e-6f, MathF.Sqrt(MathF.Abs(value.GetDeterminant())));
        }
    }

    /// <summary>Length of one pixel in local coordinates.</summary>
    public float Pixel { get; private set; } = 1;

    /// <summary>Multiplies the alpha of everything drawn from now on.</summary>
    public float Alpha { get; set; } = 1;

    public void Begin()
    {
        _vertexCount = _indexCount = 0;
        _calls.Clear();
        _call = default;
        _texture = null;
        Clip = null;
        Place = Matrix3x2.Identity;
        Alpha = 1;
    }

    public void End() => Close();

    /// <summary>Sets the texture of the pictures that follow; null is the game's sheet.</summary>
    public void Use(Texture? texture) => _texture = texture;

    /// <summary>The rectangle outside of which nothing is drawn, in pixels, or null.</summary>
    public Rect? Clip { get; set; }

    /// <summary>
    /// Takes room for vertices and indices, which must be filled completely. Indices count from <see cref="Patch.First"/>.
    /// </summary>
    public Patch Take(int vertices, int indices)
    {
        if (_call.Texture != _texture || _call.Clip != Clip)
        {
            Close();
            _call.Texture = _texture;
            _call.Clip = Clip;
        }
        if (_vertexCount - _call.FirstVertex + vertices > MostVerticesOfACall) Close();
        Widen(ref _vertices, _vertexCount + vertices);
        Widen(ref _indices, _indexCount + indices);
        var patch = new Patch(
            _vertices.AsSpan(_vertexCount, vertices), _indices.AsSpan(_indexCount, indices), (ushort)(_vertexCount - _call.FirstVertex));
        _vertexCount += vertices;
        _indexCount += indices;
        _call.IndexCount += indices;
        return patch;
    }

    /// <summary>Takes room for a shape without a picture.</summary>
    internal Patch TakePlain(int vertices, int indices)
    {
        Use(null);
        return Take(vertices, indices);
    }

    /// <summary>Gives back the unused end of what was taken last.</summary>
    internal void GiveBack(int vertices, int indices)
    {
        _vertexCount -= vertices;
        _indexCount -= indices;
        _call.IndexCount -= indices;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Vector2 ToPixels(Vector2 local) => Vector2.Transform(local, _place);

    /// <summary>Makes lighter what was drawn since there were so many vertices.</summary>
    internal void Light(int from)
    {
        for (var i = from; i < _vertexCount; i++) _vertices[i].Style |= Ink.Lit;
    }

    static void Widen<T>(ref T[] buffer, int needed)
    {
        if (needed > buffer.Length) Array.Resize(ref buffer, Math.Max(buffer.Length * 2, needed));
    }

    void Close()
    {
        if (_call.IndexCount > 0) _calls.Add(_call);
        _call.FirstVertex = _vertexCount;
        _call.FirstIndex = _indexCount;
        _call.IndexCount = 0;
    }

    /// <summary>A piece of the frame's buffers.</summary>
    public readonly ref struct Patch(Span<Vertex> vertices, Span<ushort> indices, ushort first)
    {
        public readonly Span<Vertex> Vertices = vertices;
        public readonly Span<ushort> Indices = indices;
        public readonly ushort First = first;
    }
}
