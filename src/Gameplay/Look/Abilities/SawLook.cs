/*
 * Draws a toothed blade whose size is given in world units. The teeth are stamped in pixels, but
 * the rings and circles are painted in local units, hence the factor painter.Pixel on their sizes.
 * The rings come after the teeth and cover their roots.
 */
using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>A steel blade that spins around the ball.</summary>
public sealed class SawLook : BallPart
{
    const int Teeth = 12;

    /// <summary>World units from the ball's middle to the tips, whatever the scale of the object.</summary>
    public float Radius = 0.8f;

    public SawLook() => Order = 1;

    protected override void Draw(Painter painter, Vector2 centre, float ball)
    {
        var world = Object.WorldScale.X;
        // Pixels per world unit. With 0.01 local units per pixel and a scale of 0.5 this is 200,
        // so a Radius of 0.8 gives tips at 160 pixels.
        var unit = 1 / (painter.Pixel * world);
        var tips = Radius * unit;
        float tooth = tips * 0.17f, body = tips - 1.4f * tooth, hole = 0.34f * unit, line = 2.4f * Screen.Scale;
        Color dark = Tinted(Palette.Abyss0), steel = Color.Mix(Tinted(Palette.Steel), Palette.Lamp, 0.7f * Flaring);
        var middle = (body + hole) / 2 * painter.Pixel;
        var turn = -Turns(2.2f);

        painter.Use(FieldSheet.Current.Texture);
        // Two layers of 12 teeth are 24 stamps, so 96 vertices and 144 indices.
        var stamps = new Stamps(painter.Take(Teeth * 8, Teeth * 12));
        for (var layer = 0; layer < 2; layer++)
        {
            var ink = Ink.Pack(layer == 0 ? dark : Tinted(Palette.SteelHi), painter.Alpha);
            var grown = layer == 0 ? line : 0;
            for (var i = 0; i < Teeth; i++)
            {
                // Each tooth leans in the direction of rotation.
                Vector2 way = Way(turn + (float)i / Teeth), lean = Way(turn + (float)i / Teeth - 0.09f);
                // A lean of 0.09 turns, about 32 degrees, cuts the tooth's outward reach from 1.25
                // to about 1.06 tooth. Placed 1.1 tooth further in, its point ends close to
                // Radius.
                var at = centre + way * (tips - tooth * 1.1f);
                stamps.Add(FieldSheet.Tooth, at, lean * (tooth * 1.25f + grown), tooth * 1.15f + grown, ink);
            }
        }
        // Wider than the steel ring by one line on either side, which stays visible as the
        // outline.
        painter.Ring(Vector2.Zero, middle, (body - hole + 2 * line) * painter.Pixel, dark);
        painter.Ring(Vector2.Zero, middle, (body - hole) * painter.Pixel, steel);
        painter.Ring(Vector2.Zero, (body - 0.12f * tips) * painter.Pixel, 0.08f * tips * painter.Pixel, Tinted(Palette.SteelLo));
        for (var i = 0; i < 4; i++)
            painter.Circle(Way(turn + i / 4f) * middle, 0.055f * tips * painter.Pixel, dark);
    }
}
