namespace Spindrift.Engine;

/// <summary>A stretch of triangles that share a picture and a clip.</summary>
public struct DrawCall
{
    /// <summary>Indices count from this vertex.</summary>
    public int FirstVertex;
    public int FirstIndex;
    public int IndexCount;

    /// <summary>The texture of pictures, or null for the game's sheet. Glyphs always come from the font sheet.</summary>
    public Texture? Texture;

    /// <summary>In pixels from the lower left corner; nothing outside is drawn.</summary>
    public Rect? Clip;
}

/// <summary>The graphics card. It gets one buffer of triangles a frame.</summary>
public interface IGraphics
{
    void Draw(Painter frame);

    /// <summary>Draws into the pixels of a texture instead of the window, and waits for them.</summary>
    void Draw(Painter painter, Texture onto);
}
