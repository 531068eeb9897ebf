/*
 * Draws four blades and a hub in one batch of stamps, scaled by Size. It works layer by layer,
 * first the dark outlines, then the bright faces, then the shaded halves, so that no blade's
 * outline covers its neighbour's face.
 */
using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>Four spinning blades, on the ball or in flight.</summary>
public sealed class ShurikenLook : BallPart
{
    const int Blades = 4;

    public const float FullSize = 1.75f;

    /// <summary>The size as a share of the ball's radius.</summary>
    public float Size = FullSize;

    /// <summary>
    /// The angle comes from the clock and is not summed up, so a change in mid-spin makes the
    /// blades jump. At 103 seconds, 1.1 gives 0.3 of a turn and 1.2 gives 0.6.
    /// </summary>
    public float TurnsPerSecond = 1.1f;

    public ShurikenLook() => Order = 1;

    protected override void Draw(Painter painter, Vector2 centre, float ball)
    {
        var reach = ball * Size;
        if (reach < 1) return;
        var line = 2.4f * Screen.Scale;
        painter.Use(FieldSheet.Current.Texture);
        // Three layers of four blades and two discs for the hub are 14 stamps, so 56 vertices and
        // 84 indices.
        var stamps = new Stamps(painter.Take(Blades * 12 + 8, Blades * 18 + 12));
        var turn = -Turns(TurnsPerSecond);
        for (var layer = 0; layer < 3; layer++)
        {
            var ink = Ink.Pack(Tinted(layer switch { 0 => Palette.Abyss0, 1 => Palette.SteelHi, _ => Palette.SteelLo }), painter.Alpha);
            for (var i = 0; i < Blades; i++)
            {
                var way = Way(turn + (float)i / Blades);
                var grown = layer == 0 ? line : 0;
                var at = centre + way * (reach / 2);
                if (layer < 2) stamps.Add(FieldSheet.Tooth, at, way * (reach / 2 + grown), reach * 0.3f + grown, ink);
                else stamps.Add(FieldSheet.ToothHalf, at, way * (reach / 2), reach * 0.3f, ink);
            }
        }
        stamps.Add(FieldSheet.Disc, centre, new Vector2(0, reach * 0.2f), reach * 0.2f, Ink.Pack(Tinted(Palette.Abyss0), painter.Alpha));
        stamps.Add(FieldSheet.Disc, centre, new Vector2(0, reach * 0.1f), reach * 0.1f, Ink.Pack(Tinted(Palette.Saffron), painter.Alpha));
    }
}
