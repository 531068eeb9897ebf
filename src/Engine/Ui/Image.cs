using System.Numerics;

namespace Spindrift.Engine;

/// <summary>The side from which a partly shown picture is filled.</summary>
public enum FillFrom
{
    Left,
    Right,
    Bottom,
    Top,

    /// <summary>Clockwise from the top, like a clock.</summary>
    Clock,
}

/// <summary>A picture that fills its box. A sprite with a border keeps its corners; without a sprite it is a plain area.</summary>
public sealed class Image : Drawable, IColored, IContent
{
    public Image() => TakesTouches = true;

    public Sprite? Sprite
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Object?.Box?.ContentChanged();
        }
    }

    /// <summary>A tint that is multiplied with the picture's own colours.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>The share of the picture that shows, 0 to 1.</summary>
    public float FillAmount = 1;

    public FillFrom FillFrom;

    /// <summary>Whether the picture keeps its proportions: it is then as large as fits, in the middle of the box.</summary>
    public bool KeepsAspect;

    /// <summary>Whether it is added to what lies below, as light is.</summary>
    public bool IsLight;

    /// <summary>The share of colour that is taken away: 1 is all grey.</summary>
    public float Grey;

    public float WantedWidth => Sprite.Live()?.Size.X ?? 0;

    public float WantedHeight(float width)
    {
        if (Sprite.Live() is not { } sprite) return 0;
        return KeepsAspect ? sprite.Size.Y * width / Math.Max(1, sprite.Size.X) : sprite.Size.Y;
    }

    protected internal override void Draw(Painter painter)
    {
        if (FillAmount <= 0 || Color.A <= 0) return;
        var sprite = Sprite.Live();
        var area = Object.Box!.Rect;
        if (KeepsAspect && sprite != null) area = Inside(area, sprite.Size);
        var color = IsLight ? Ink.Light(Color, painter.Alpha) : Ink.Pack(Color, painter.Alpha);
        var style = Grey > 0 ? Ink.Grey(Grey) : Ink.Picture;
        var uv = sprite?.Uv ?? new Rect(Painter.White.X, Painter.White.Y, 0, 0);
        painter.Use(sprite?.Texture);
        if (FillFrom == FillFrom.Clock && FillAmount < 1) DrawClock(painter, area, uv, color, style);
        else if (sprite is { Border: > 0 }) DrawFramed(painter, sprite, area, color, style);
        else DrawPlain(painter, area, uv, color, style);
    }

    static Rect Inside(Rect area, Vector2 size)
    {
        var scale = Math.Min(area.Width / Math.Max(1, size.X), area.Height / Math.Max(1, size.Y));
        var (width, height) = (size.X * scale, size.Y * scale);
        return new Rect(area.Centre.X - width / 2, area.Centre.Y - height / 2, width, height);
    }

    void DrawPlain(Painter painter, Rect area, Rect uv, uint color, uint style)
    {
        if (FillAmount < 1)
        {
            Span<float> x = [area.X, area.Right], u = [uv.X, uv.Right], y = [area.Y, area.Top], v = [uv.Top, uv.Y];
            Cut(x, u, y, v);
            area = new Rect(x[0], y[0], x[1] - x[0], y[1] - y[0]);
            uv = new Rect(u[0], v[1], u[1] - u[0], v[0] - v[1]);
        }
        painter.Picture(uv, area, color, style);
    }

    /// <summary>Draws the picture in nine parts: corners as they are, sides stretched one way, the middle both ways.</summary>
    void DrawFramed(Painter painter, Sprite sprite, Rect area, uint color, uint style)
    {
        var uv = sprite.Uv;
        var border = Math.Min(sprite.Border, Math.Min(area.Width, area.Height) / 2);
        var (du, dv) = (uv.Width * sprite.Border / sprite.Size.X, uv.Height * sprite.Border / sprite.Size.Y);
        Span<float> x = [area.X, area.X + border, area.Right - border, area.Right], u = [uv.X, uv.X + du, uv.Right - du, uv.Right];
        Span<float> y = [area.Y, area.Y + border, area.Top - border, area.Top], v = [uv.Top, uv.Top - dv, uv.Y + dv, uv.Y];
        if (FillAmount < 1) Cut(x, u, y, v);

        var patch = painter.Take(16, 54);
        for (var row = 0; row < 4; row++)
            for (var column = 0; column < 4; column++)
                patch.Vertices[row * 4 + column] = new Vertex(painter.ToPixels(new(x[column], y[row])), new(u[column], v[row]), color, style);
        Painter.StripIndices(patch, 4, 4);
    }

    /// <summary>Moves corners beyond the filled part onto its edge.</summary>
    void Cut(Span<float> x, Span<float> u, Span<float> y, Span<float> v)
    {
        if (FillFrom is FillFrom.Left or FillFrom.Right) Cut(x, u, FillFrom == FillFrom.Left);
        else Cut(y, v, FillFrom == FillFrom.Bottom);
    }

    void Cut(Span<float> at, Span<float> texture, bool keepsLow)
    {
        var length = at[^1] - at[0];
        var edge = keepsLow ? at[0] + length * FillAmount : at[^1] - length * FillAmount;
        var i = 1;
        while (i < at.Length - 1 && at[i] < edge) i++;
        var share = at[i] > at[i - 1] ? (edge - at[i - 1]) / (at[i] - at[i - 1]) : 0;
        var there = texture[i - 1] + (texture[i] - texture[i - 1]) * share;
        var beyond = keepsLow ? i.. : ..i;
        at[beyond].Fill(edge);
        texture[beyond].Fill(there);
    }

    void DrawClock(Painter painter, Rect area, Rect uv, uint color, uint style)
    {
        // Around the edge of a square from the top: a corner comes after every eighth, three eighths, and so on.
        var corners = Math.Clamp((int)MathF.Floor(FillAmount * 4 + 0.5f), 0, 4);
        var patch = painter.Take(corners + 3, (corners + 1) * 3);
        patch.Vertices[0] = At(new(0.5f));
        patch.Vertices[1] = At(new(0.5f, 1));
        for (var i = 0; i < corners; i++) patch.Vertices[i + 2] = At(new(i is 0 or 1 ? 1 : 0, i is 0 or 3 ? 1 : 0));
        var (sin, cos) = MathF.SinCos(FillAmount * MathF.Tau);
        patch.Vertices[corners + 2] = At(new Vector2(0.5f) + new Vector2(sin, cos) / (2 * Math.Max(MathF.Abs(sin), MathF.Abs(cos))));
        for (var i = 0; i <= corners; i++)
        {
            patch.Indices[i * 3] = patch.First;
            patch.Indices[i * 3 + 1] = (ushort)(patch.First + i + 1);
            patch.Indices[i * 3 + 2] = (ushort)(patch.First + i + 2);
        }

        Vertex At(Vector2 share) => new(
            painter.ToPixels(area.Min + area.Size * share), new(uv.X + uv.Width * share.X, uv.Top - uv.Height * share.Y), color, style);
    }
}
