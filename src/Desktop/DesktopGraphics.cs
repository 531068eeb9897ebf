using System.Numerics;
using Raylib_cs;
using Spindrift.Engine;
using DrawCall = Spindrift.Engine.DrawCall;

namespace Spindrift.Desktop;

/// <summary>Draws frames through OpenGL: the triangles are uploaded at once and drawn with a few calls.</summary>
public sealed unsafe class DesktopGraphics : IGraphics
{
    const int PictureSlot = 0, GlyphSlot = 1;

    /// <summary>The least area, in pixels, for which a run of triangles gets a draw call of its own.</summary>
    const float WorthOwnCall = 12_000;

    readonly TextureStore _textures = new();
    readonly int _stride = sizeof(Vertex);
    Shader[] _shaders = [];
    uint _array, _vertexBuffer, _indexBuffer, _pictures, _glyphs;
    int _vertexRoom, _indexRoom, _warmed, _thread;

    readonly DesktopWindow _window;
    readonly Task<string?> _reading;

    /// <param name="pictures">The file of the game's sheet, which is read at once on another thread.</param>
    public DesktopGraphics(DesktopWindow window, string pictures)
    {
        _window = window;
        _reading = Task.Run(() => SheetFile.TryRead(pictures, Sheet));
    }

    /// <summary>The pictures and glyphs. Their pixels are given back when the graphics card has them.</summary>
    public Sheet Sheet { get; } = new();

    /// <summary>What is wrong with the sheet's file, or null. Waits until it is read.</summary>
    public string? Damage => _reading.Result;

    public void Draw(Painter frame)
    {
        if (!_window.IsMinimized) Draw(frame, _window.Width, _window.Height, Vector2.One);
    }

    /// <summary>Draws a frame that was made when the window had a different size.</summary>
    internal void Draw(Painter frame, int width, int height)
    {
        if (!_window.IsMinimized) Draw(frame, width, height, new Vector2(_window.Width, _window.Height) / new Vector2(width, height));
    }

    public void Draw(Painter painter, Texture onto)
    {
        const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;
        if (Environment.CurrentManagedThreadId != _thread)
            throw new InvalidOperationException("No picture can be painted before the game has loaded");
        int width = onto.Width, height = onto.Height, row = 4 * width;
        var target = Rlgl.LoadFramebuffer();
        var texture = Rlgl.LoadTexture(null, width, height, Format, 1);
        Rlgl.FramebufferAttach(target, texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.EnableFramebuffer(target);
        Draw(painter, width, height, Vector2.One);
        Rlgl.DisableFramebuffer();
        var pixels = (byte*)Rlgl.ReadTexturePixels(texture, width, height, Format);
        for (var y = 0; y < height; y++) new ReadOnlySpan<byte>(pixels + (height - 1 - y) * row, row).CopyTo(onto.Pixels.AsSpan(y * row));
        Raylib.MemFree(pixels);
        Rlgl.UnloadFramebuffer(target);
        Rlgl.UnloadTexture(texture);
        onto.Changed();
    }

    /// <param name="stretch">The target's size in units of the frame's.</param>
    void Draw(Painter frame, int width, int height, Vector2 stretch)
    {
        Rlgl.Viewport(0, 0, (int)(width * stretch.X + 0.5f), (int)(height * stretch.Y + 0.5f));
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
        _textures.DropDestroyed();
        if (frame.Calls.Length == 0) return;
        foreach (var shader in _shaders) shader.Fit(width, height);
        Rlgl.EnableVertexArray(_array);
        Upload(frame);
        Bind(_pictures);
        foreach (ref readonly var call in frame.Calls) Draw(call, frame, stretch);
        Rlgl.DisableScissorTest();
        Rlgl.DisableVertexArray();
    }

    void Bind(uint pictures)
    {
        Rlgl.ActiveTextureSlot(GlyphSlot);
        Rlgl.EnableTexture(_glyphs);
        Rlgl.ActiveTextureSlot(PictureSlot);
        Rlgl.EnableTexture(pictures);
    }

    void Draw(in DrawCall call, Painter frame, Vector2 stretch)
    {
        if (call.Clip is { } clip)
        {
            int left = (int)MathF.Round(clip.X * stretch.X), bottom = (int)MathF.Round(clip.Y * stretch.Y);
            int right = (int)MathF.Round(clip.Right * stretch.X), top = (int)MathF.Round(clip.Top * stretch.Y);
            if (right <= left || top <= bottom) return;
            Rlgl.EnableScissorTest();
            Rlgl.Scissor(left, bottom, right - left, top - bottom);
        }
        else
        {
            Rlgl.DisableScissorTest();
        }
        Rlgl.EnableTexture(call.Texture is { } texture ? _textures.Find(texture) : PicturesFor(call, frame));
        var first = call.FirstVertex * _stride;
        Rlgl.SetVertexAttribute(0, 2, Rlgl.FLOAT, false, _stride, first);
        Rlgl.SetVertexAttribute(1, 2, Rlgl.FLOAT, false, _stride, first + 8);
        Rlgl.SetVertexAttribute(2, 4, Rlgl.UNSIGNED_BYTE, true, _stride, first + 16);
        Rlgl.SetVertexAttribute(3, 4, Rlgl.UNSIGNED_BYTE, true, _stride, first + 20);
        DrawStretches(frame.Vertices[call.FirstVertex..], frame.Indices.Slice(call.FirstIndex, call.IndexCount), call.FirstIndex);
    }

    /// <summary>
    /// Draws large runs of triangles with the cheapest shader that suffices for them. Each shader does more than the one before it and
    /// costs more.
    /// </summary>
    void DrawStretches(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, int firstIndex)
    {
        int waiting = 0, need = 0;
        for (var begin = 0; begin < indices.Length;)
        {
            var shader = ShaderFor(vertices[indices[begin]]);
            var covered = 0f;
            var end = begin;
            for (; end < indices.Length && ShaderFor(vertices[indices[end]]) == shader; end += 3)
                if (covered < WorthOwnCall) covered += Size(vertices[indices[end]], vertices[indices[end + 1]], vertices[indices[end + 2]]);
            if (covered >= WorthOwnCall)
            {
                Draw(need, firstIndex + waiting, begin - waiting);
                Draw(shader, firstIndex + begin, end - begin);
                (waiting, need) = (end, 0);
            }
            need = Math.Max(need, waiting == end ? 0 : shader);
            begin = end;
        }
        Draw(need, firstIndex + waiting, indices.Length - waiting);
    }

    static int ShaderFor(in Vertex vertex) => vertex.Style != Ink.Picture ? 2 : vertex.Texture != Painter.White ? 1 : 0;

    static float Size(in Vertex a, in Vertex b, in Vertex c)
    {
        Vector2 ab = b.Place - a.Place, ac = c.Place - a.Place;
        return MathF.Abs(ab.X * ac.Y - ab.Y * ac.X) / 2;
    }

    void Draw(int shader, int firstIndex, int count)
    {
        if (count <= 0) return;
        _shaders[shader].Use();
        Rlgl.DrawVertexArrayElements(firstIndex, count, null);
    }

    void Upload(Painter frame)
    {
        int vertices = frame.Vertices.Length * _stride, indices = frame.Indices.Length * sizeof(ushort);
        if (vertices > _vertexRoom)
        {
            if (_vertexBuffer != 0) Rlgl.UnloadVertexBuffer(_vertexBuffer);
            _vertexRoom = Math.Max(vertices, _vertexRoom * 2);
            _vertexBuffer = Rlgl.LoadVertexBuffer(null, _vertexRoom, true);
        }
        if (indices > _indexRoom)
        {
            if (_indexBuffer != 0) Rlgl.UnloadVertexBuffer(_indexBuffer);
            _indexRoom = Math.Max(indices, _indexRoom * 2);
            _indexBuffer = Rlgl.LoadVertexBufferElement(null, _indexRoom, true);
        }
        Rlgl.EnableVertexBuffer(_vertexBuffer);
        fixed (Vertex* data = frame.Vertices) Rlgl.UpdateVertexBuffer(_vertexBuffer, data, vertices, 0);
        fixed (ushort* data = frame.Indices) Rlgl.UpdateVertexBufferElements(_indexBuffer, data, indices, 0);
    }

    /// <summary>
    /// The texture of the pictures. Loading it takes longer than the rest of the start, so it is loaded when one is first drawn, after the
    /// loading screen. Until then, or without its file, there is only the white for plain shapes.
    /// </summary>
    uint PicturesFor(in DrawCall call, Painter frame)
    {
        if (Sheet.PicturePixels != null && ShowsPicture(call, frame)) LoadPictures();
        return _pictures;
    }

    void LoadPictures()
    {
        using var pixels = Sheet.PicturePixels!;
        Sheet.PicturePixels = null;
        _pictures = TextureStore.Load(pixels.Memory.Span, Sheet.Size, Sheet.Size, PixelFormat.UncompressedR8G8B8A8,
            int.Log2(Sheet.Size) + 1);
    }

    static bool ShowsPicture(in DrawCall call, Painter frame)
    {
        foreach (var index in frame.Indices.Slice(call.FirstIndex, call.IndexCount))
            if (frame.Vertices[call.FirstVertex + index] is var vertex && !Ink.IsGlyph(vertex.Style) && vertex.Texture != Painter.White)
                return true;
        return false;
    }

    /// <summary>
    /// Prepares one more thing that the loading screen does not need but the next scene does. Returns false when all is prepared.
    /// </summary>
    internal bool PrepareMore()
    {
        if (Sheet.PicturePixels != null)
        {
            LoadPictures();
            return true;
        }
        if (_warmed == _shaders.Length || _indexRoom == 0) return false;
        Rlgl.EnableVertexArray(_array);
        Bind(_pictures);
        Draw(_warmed++, 0, 3);      // Drivers translate a shader when it is first used. The next picture covers this triangle.
        Rlgl.DisableVertexArray();
        return true;
    }

    /// <summary>Loads the glyphs and the shaders. Call it once the window is open.</summary>
    public void Prepare()
    {
        _reading.Wait();
        _thread = Environment.CurrentManagedThreadId;
        _shaders = [new Shader(Shader.Plain), new Shader(Shader.Pictures), new Shader(Shader.Everything)];
        _shaders[1].Set("pictures", PictureSlot);
        _shaders[2].Set("pictures", PictureSlot);
        _shaders[2].Set("glyphs", GlyphSlot);
        _shaders[2].Set("glyphSlope", Sheet.GlyphSlope);
        _array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_array);
        for (uint i = 0; i < 4; i++) Rlgl.EnableVertexAttribute(i);
        _pictures = _glyphs = Rlgl.GetTextureIdDefault();
        using var glyphs = Sheet.GlyphPixels;
        if (glyphs != null)
            _glyphs = TextureStore.Load(glyphs.Memory.Span, Sheet.Size, Sheet.Size, PixelFormat.UncompressedGrayscale, levels: 1);
        Sheet.GlyphPixels = null;
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
    }
}
