using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// Paints a round picture across the rings of a level, each ring a band of it. The picture stays upright while the rings turn.
/// </summary>
public sealed class PictureMaterial : Material
{
    public const string MainTex = "_MainTex";

    /// <summary>The middle of the picture in the world.</summary>
    public const string Center = "_Center";

    /// <summary>Inner and outer edge of the line as shares of the picture's radius, for a picture that shrinks with its rings.</summary>
    public const string Band = "_Band";

    /// <summary>The radius of a picture that stands still, in world units; 0 for one that shrinks with its rings.</summary>
    public const string PictureRadius = "_PictureRadius";

    public const string OutsideColor = "_OutsideColor";

    /// <summary>How white a hit makes the ring, from 0 to 1.</summary>
    public const string Flash = RingMaterial.Flash;

    public PictureMaterial()
    {
        Properties.Set(Band, new Vector4(0, 1, 0, 0));
        Properties.Set(OutsideColor, Color.Clear);
        Properties.Set(Flash, 0);
    }

    public override void Draw(LineRenderer line, Painter painter)
    {
        var centre = ValuesOf(line, Center).Vector(Center);
        var band = ValuesOf(line, Band).Vector(Band);
        var fixedRadius = ValuesOf(line, PictureRadius).Number(PictureRadius);
        if (fixedRadius > 0)
        {
            var first = Vector3.Transform(line.Points[0], line.Object.World);
            var radius = new Vector2(first.X - centre.X, first.Y - centre.Y).Length();
            band = new Vector4(radius - line.Width / 2, radius + line.Width / 2, 0, 0) / fixedRadius;
        }
        painter.Use(null);
        DrawGround(line, painter);

        // The picture may end within the line, before it or behind it.
        var end = band.Y <= 1 ? 1 : Math.Clamp((1 - band.X) / (band.Y - band.X), 0, 1);
        var outside = ValuesOf(line, OutsideColor).Color(OutsideColor);
        if (end < 1 && outside.A > 0) Strip(line, painter, end, 1, Ink.Pack(outside, painter.Alpha));
        if (end > 0 && ValuesOf(line, MainTex).Texture(MainTex).Live() is { } picture)
        {
            painter.Use(picture);
            Strip(line, painter, 0, end, Ink.Pack(Color.White, painter.Alpha), new Vector2(band.X, band.Y));
            painter.Use(null);
        }
        DrawLight(line, painter, ValuesOf(line, Flash).Number(Flash));
        if (line is RingLine ring) RingMaterial.DrawMarks(ring, painter);
    }

    PropertyBlock ValuesOf(LineRenderer line, string name) => line.Block is { } own && own.Has(name) ? own : Properties;

    /// <summary>Draws the shadow and the outline of the ring.</summary>
    static void DrawGround(LineRenderer line, Painter painter)
    {
        var outline = 2 * Screen.Scale * painter.Pixel / line.LocalWidth;
        var place = painter.Place;
        painter.Place = place * Matrix3x2.CreateTranslation(0, -0.55f * line.LocalWidth / painter.Pixel);
        Strip(line, painter, 0, 1, Ink.Pack(Color.Black, 0.55f * painter.Alpha));
        painter.Place = place;
        Strip(line, painter, -outline, 1 + outline, Ink.Pack(Palette.Abyss0, painter.Alpha));
    }

    /// <summary>Draws light over the line: white after a hit, warm next to a lantern.</summary>
    static void DrawLight(LineRenderer line, Painter painter, float flash)
    {
        var points = line.Points;
        var world = line.Object.World;
        var half = line.LocalWidth / 2;
        var patch = painter.Take(points.Length * 2, (points.Length - 1) * 6);
        for (var i = 0; i < points.Length; i++)
        {
            var at = Vector3.Transform(points[i], world);
            var light = Color.White.Shade(flash);
            foreach (var lantern in Lantern.Lit)
            {
                var near = 1 - Vector2.Distance(new Vector2(at.X, at.Y), lantern.At) / lantern.Reach;
                if (near <= 0) continue;
                var (c, strength) = (lantern.Color, near * near * lantern.Strength);
                light = new Color(light.R + c.R * strength, light.G + c.G * strength, light.B + c.B * strength);
            }
            var ink = Ink.Light(light, painter.Alpha);
            var local = new Vector2(points[i].X, points[i].Y);
            var away = Vector2.Normalize(local) * half;
            patch.Vertices[i * 2] = new Vertex(painter.ToPixels(local - away), Painter.White, ink);
            patch.Vertices[i * 2 + 1] = new Vertex(painter.ToPixels(local + away), Painter.White, ink);
        }
        Painter.StripIndices(patch, points.Length, 2);
    }

    /// <summary>Draws a part of the line's width with soft sides; 0 is the inner edge, 1 the outer one.</summary>
    static void Strip(LineRenderer line, Painter painter, float from, float to, uint color, Vector2? band = null)
    {
        var points = line.Points;
        var world = line.Object.World;
        float width = line.LocalWidth, soft = painter.Pixel;
        float low = (from - 0.5f) * width, high = (to - 0.5f) * width;
        var patch = painter.Take(points.Length * 4, (points.Length - 1) * 18);
        for (var i = 0; i < points.Length; i++)
        {
            var at = new Vector2(points[i].X, points[i].Y);
            var away = Vector2.Normalize(at);
            Vector2 inner = Painter.White, outer = Painter.White;
            if (band is { } b)
            {
                var way = Vector3.Normalize(Vector3.TransformNormal(points[i], world));
                inner = OnPicture(way, float.Lerp(b.X, b.Y, from));
                outer = OnPicture(way, float.Lerp(b.X, b.Y, to));
            }
            patch.Vertices[i * 4] = new Vertex(painter.ToPixels(at + away * (low - soft)), inner, 0);
            patch.Vertices[i * 4 + 1] = new Vertex(painter.ToPixels(at + away * low), inner, color);
            patch.Vertices[i * 4 + 2] = new Vertex(painter.ToPixels(at + away * high), outer, color);
            patch.Vertices[i * 4 + 3] = new Vertex(painter.ToPixels(at + away * (high + soft)), outer, 0);
        }
        Painter.StripIndices(patch, points.Length, 4);
    }

    static Vector2 OnPicture(Vector3 way, float share) => new(0.5f + way.X * share / 2, 0.5f - way.Y * share / 2);
}
