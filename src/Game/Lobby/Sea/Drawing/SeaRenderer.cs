/*
 * Turns the strips of a drawing into coloured triangles. Setting the drawing starts the fade-in;
 * each draw then skips strips outside the window, shifts the points by a wave, tints their colours
 * and dims them by the light at their pixel. The drawing's own data stays unchanged.
 */
namespace Spindrift.Lobby;

/// <summary>Shows a <see cref="SeaDrawing"/>. It fades in when it appears, and fades out towards the edges of the window.</summary>
public sealed class SeaRenderer : Drawable, IColored
{
    const float RiseTime = 0.6f;

    public SeaMaterial? Material;

    /// <summary>How far slow waves move the layer, in world units.</summary>
    public float Sway;

    double _cameAt;

    public SeaRenderer() => Sorting = SortingLayer.Background;

    /// <summary>
    /// Each assignment restarts the fade-in, even with the same drawing.
    /// </summary>
    public SeaDrawing? Drawing { get; set => (field, _cameAt) = (value, Time.UnscaledNow); }

    public Color Color { get; set; } = Color.White;

    public override Rect WorldBounds => WorldAround(default(Rect).Grown(Drawing.Live()?.Extents ?? 0));

    protected override void Draw(Painter painter)
    {
        if (Drawing.Live() is not { } drawing) return;
        var lamp = new Lamp(painter, _cameAt, RiseTime);
        var tint = Material is null ? Color : Color * Material.Color;
        // Plain colours skip the unpacking and repacking of each point.
        var isPlain = tint == Color.White && Material is null or { Desature: 0, Gloss: 1, Spec: 0 };
        var origin = Object.WorldPosition;
        // Wrapping at a full turn keeps the float precise over a long run, and the sine does not
        // jump.
        var swell = (float)(Time.UnscaledNow * 0.35 % Math.Tau);
        foreach (var (places, inks, across, area) in drawing.Strips)
        {
            // Waves can carry points up to Sway beyond the strip's area.
            if (!lamp.Sees(area.Grown(Sway))) continue;
            var rows = places.Length / across;
            // Two triangles per cell: 15 rows of 3 points need 14 * 2 * 6 = 168 indices.
            var patch = painter.Take(places.Length, (rows - 1) * (across - 1) * 6);
            for (var i = 0; i < places.Length; i++)
            {
                var at = places[i];
                // The phase includes the object's position, so adjoining layers with equal Sway
                // move together.
                if (Sway > 0) at.Y += Sway * MathF.Sin(swell + (origin.X + at.X) * 0.3f + (origin.Y + at.Y) * 0.2f);
                var pixel = painter.ToPixels(at);
                var ink = inks[i] == 0 ? 0 : Ink.Fade(isPlain ? inks[i] : Tinted(inks[i], tint), lamp.At(pixel));
                patch.Vertices[i] = new Vertex(pixel, Painter.White, ink);
            }
            Painter.StripIndices(patch, rows, across);
        }
    }

    uint Tinted(uint ink, Color tint)
    {
        float alpha = ink >> 24;
        if (alpha == 0) return 0;
        // The channels are stored multiplied by alpha, so red 64 at alpha 128 gives 0.5. Zero
        // alpha has to return earlier, as it would divide by zero.
        var own = new Color((ink & 255) / alpha, (ink >> 8 & 255) / alpha, (ink >> 16 & 255) / alpha, alpha / 255);
        if (Material is not { } material) return Ink.Pack(own * tint);
        var grey = 0.3f * own.R + 0.59f * own.G + 0.11f * own.B;
        var color = Color.Mix(own, new Color(grey, grey, grey, own.A), material.Desature) * tint;
        return Ink.Mix(Ink.Pack(color, material.Gloss), Ink.Light(color, material.Gloss), material.Spec);
    }
}
