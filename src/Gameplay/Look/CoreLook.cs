/*
 * Draws a zigzag band as one strip of triangles whose radius alternates between Radius + Tooth and
 * Radius - Tooth, with a disc in the middle if HasHub is set. Draw builds the shape from the
 * public fields each time, so a changed size shows at the next drawing. Band and disc share one
 * ink and the field's texture.
 */
using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>A toothed circle of the core in the middle of the rings. Two of them turn against each other.</summary>
public sealed class CoreLook : Drawable
{
    /// <summary>Sizes in world units.</summary>
    public float Radius = 0.55f, Tooth = 0.06f, Width = 0.05f;

    public int Teeth = 16;

    /// <summary>Whether there is a dot in the middle.</summary>
    public bool HasHub;

    public float Alpha = 0.7f;

    public CoreLook() => Order = -10;

    protected override void Draw(Painter painter)
    {
        painter.Use(FieldSheet.Current.Texture);
        var ink = Ink.Pack(Palette.Abyss5, Alpha * painter.Alpha);
        var half = Width / 2 + painter.Pixel / 2;
        // Each tooth takes an outer and an inner point, and one more point closes the circle: 16
        // teeth give 33. The last index is even like the first, so both ends meet at the same
        // radius.
        var count = Teeth * 2 + 1;
        var patch = painter.Take(count * 2, (count - 1) * 6);
        var bar = FieldSheet.Bar.Tile(2 * half / painter.Pixel, out _);
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / Teeth);
            var way = new Vector2(cos, sin);
            var radius = Radius + (i % 2 == 0 ? Tooth : -Tooth);
            patch.Vertices[i * 2] = new Vertex(painter.ToPixels(way * (radius + half)), new Vector2(bar.Centre.X, bar.Y), ink);
            patch.Vertices[i * 2 + 1] = new Vertex(painter.ToPixels(way * (radius - half)), new Vector2(bar.Centre.X, bar.Top), ink);
        }
        Painter.StripIndices(patch, count, 2);
        if (!HasHub) return;
        var hub = new Stamps(painter.Take(4, 6));
        var size = Width * 2.2f / painter.Pixel;
        hub.Add(FieldSheet.Disc, painter.ToPixels(Vector2.Zero), new Vector2(0, size), size, ink);
    }
}
