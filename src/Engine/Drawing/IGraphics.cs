namespace Spindrift.Engine;

/// <summary>A run of triangles that share a texture and a clip.</summary>
public struct DrawCall
{
    /// <summary>The vertex from which its indices count.</summary>
    public int FirstVertex;
    public int FirstIndex;
    public int IndexCount;

    /// <summary>The texture of its pictures, or null for the game's sheet. Glyphs always come from the font sheet.</summary>
    public Texture? Texture;

    /// <summary>The rectangle outside of which nothing is drawn, in pixels from the lower left corner.</summary>
    public Rect? Clip;
}

/// <summary>The graphics card, which gets one buffer of triangles per frame.</summary>
public interface IGraphics
{
    void Draw(Painter frame);

    /// <summary>Draws into the pixels of a texture instead of the window, and waits until they are there.</summary>
    void Draw(Painter painter, Texture onto);
}
