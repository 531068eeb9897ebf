/*
 * Draws the marks that tell the kinds of rings apart by shape, on top of or beside the tube. Marks
 * tests the flags one by one and calls the matching method for each that is set. Those methods
 * take a patch from the painter with four vertices and six indices per picture and fill it through
 * Stamps; only the two lines of a gate are built as strips. The pictures come from FieldSheet, so
 * its texture must be in use on the painter beforehand. Sizes are in pixels and follow from the
 * RingForm.
 */
using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>The marks that distinguish the kinds of rings.</summary>
static partial class RingPaint
{
    /// <summary>World units from one mark to the next when the ring is made.</summary>
    const float RivetStep = 0.75f, DashStep = 0.38f, CrystalStep = 0.9f, FlameStep = 0.6f;

    /// <summary>
    /// Packed once, as none of them depends on a ring: the marks keep these inks whatever colours
    /// its rows have.
    /// </summary>
    static readonly uint s_dark = Ink.Pack(Palette.Abyss0), s_lamp = Ink.Pack(Palette.Lamp), s_white = Ink.Pack(Palette.White),
        s_rivet = Ink.Pack(Palette.Abyss0, 0.55f), s_dash = Ink.Pack(Color.Hex("#2A0D12")),
        s_steel = Ink.Pack(Palette.SteelHi.Shade(0.92f)), s_steelLo = Ink.Pack(Palette.SteelLo),
        s_saffron = Ink.Pack(Palette.Saffron), s_coral = Ink.Pack(Palette.Coral);

    internal static void Marks(Painter painter, in RingForm f, RingMarks marks)
    {
        // Flags can be combined, and what is drawn later lies on top: rivets cover dashes, and
        // crystals cover flames.
        if ((marks & RingMarks.Gate) != 0) DrawGate(painter, f);
        if ((marks & RingMarks.Bomb) != 0) DrawDashes(painter, f);
        if ((marks & RingMarks.Clock) != 0) DrawTicks(painter, f);
        if ((marks & RingMarks.Solid) != 0) DrawRivets(painter, f);
        if ((marks & RingMarks.Burn) != 0) DrawFlames(painter, f);
        if ((marks & RingMarks.Frost) != 0) DrawCrystals(painter, f);
    }

    static void DrawRivets(Painter painter, in RingForm f)
    {
        var count = f.Count(RivetStep, least: 4);
        var stamps = new Stamps(painter.Take(count * 4, count * 6));
        var size = f.Width * 0.21f;
        for (var i = 0; i < count; i++)
        {
            // The half step puts each mark in the middle of its section, so that none sits on an
            // end or on the seam. Four rivets stand at 0.125, 0.375, 0.625 and 0.875 of the ring,
            // which leaves 0 free for the clasp.
            var way = f.Way((i + 0.5f) / count);
            stamps.Add(FieldSheet.Disc, f.At(way), way * size, size, s_rivet);
        }
        if (f.Arc.IsClosed) DrawClasp(painter, f);
    }

    /// <summary>Draws the clasp that holds a closed ring together where its ends meet.</summary>
    static void DrawClasp(Painter painter, in RingForm f)
    {
        var way = f.Way(0);
        var at = f.At(way);
        var size = f.Width * 0.98f;
        var along = new Vector2(-way.Y, way.X);
        var stamps = new Stamps(painter.Take(4 * 4, 4 * 6));
        // Three canvas units larger on each side than the next square, so that its rim shows as an
        // outline.
        stamps.Add(FieldSheet.Square, at, way * (size + 3 * f.Canvas), size + 3 * f.Canvas, s_dark);
        stamps.Add(FieldSheet.Square, at, way * size, size, s_steelLo);
        // Along the ring this plate reaches from about -0.36 to 0.96 of the size, so a strip of
        // the square below stays visible on one side.
        stamps.Add(FieldSheet.Square, at + along * size * 0.3f, way * size * 0.94f, size * 0.66f, s_steel);
        stamps.Add(FieldSheet.Disc, at + along * size * 0.18f, way * size * 0.25f, size * 0.25f, s_dark);
    }

    static void DrawDashes(Painter painter, in RingForm f)
    {
        var count = f.Count(DashStep, least: 11);
        var stamps = new Stamps(painter.Take(count * 4, count * 6));
        for (var i = 0; i < count; i++)
        {
            var way = f.Way((i + 0.5f) / count);
            // Half the height is 0.32 of the width, so a dash covers 64 percent of the body and
            // leaves the ring's own colour on both edges.
            stamps.Add(FieldSheet.Bar, f.At(way), way * f.Width * 0.32f, f.Width * 0.58f, s_dash);
        }
    }

    static void DrawGate(Painter painter, in RingForm f)
    {
        // Measured from the middle of the tube: half the width reaches its edge, and 8 canvas
        // units more leave a gap. The negative distance puts the second line inside the ring.
        var away = f.Width / 2 + 8 * f.Canvas;
        DrawThread(painter, f, away);
        DrawThread(painter, f, -away);
    }

    /// <summary>Draws a thin line that follows the ring at a distance.</summary>
    static void DrawThread(Painter painter, in RingForm f, float away)
    {
        var rows = f.Arc.Rows;
        var patch = painter.Take(rows.Length * 2, (rows.Length - 1) * 6);
        var half = 2.2f * f.Canvas;
        // Every row reads the same middle column of the tile, so the ends of the bar don't show
        // along the ring.
        var bar = FieldSheet.Bar.Tile(2 * half, out _);
        for (var i = 0; i < rows.Length; i++)
        {
            var way = f.Turn(rows[i].Way);
            var at = f.At(way) + way * away;
            patch.Vertices[i * 2] = new Vertex(at + way * half, new Vector2(bar.Centre.X, bar.Y), s_lamp);
            patch.Vertices[i * 2 + 1] = new Vertex(at - way * half, new Vector2(bar.Centre.X, bar.Top), s_lamp);
        }
        Painter.StripIndices(patch, rows.Length, 2);
    }

    /// <summary>Draws the twelve hours of a clock face, with longer ticks for the quarters.</summary>
    static void DrawTicks(Painter painter, in RingForm f)
    {
        const int Hours = 12;
        var stamps = new Stamps(painter.Take(Hours * 4, Hours * 6));
        var length = MathF.Min(f.Radius * 0.16f, f.Width * 1.1f);
        for (var i = 0; i < Hours; i++)
        {
            var way = f.Way(i / (float)Hours + 0.5f / Hours);
            // The long ticks are those with i = 1, 4, 7 and 10, at 0.125, 0.375, 0.625 and 0.875
            // of the ring.
            var half = i % 3 == 1 ? length : length * 0.6f;
            // Subtracting half lines up the outer ends of long and short ticks. With a radius of
            // 100 and a width of 10, the long ones reach from 67 to 89 and the short ones from
            // 75.8 to 89.
            var at = f.Centre + way * (f.Radius - f.Width * 1.1f - half);
            stamps.Add(FieldSheet.Bar, at, way * half, f.Width * (i % 3 == 1 ? 0.24f : 0.17f), s_lamp);
        }
    }

    static void DrawCrystals(Painter painter, in RingForm f)
    {
        var count = f.Count(CrystalStep, least: 9);
        var stamps = new Stamps(painter.Take(count * 4, count * 6));
        for (var i = 0; i < count; i++)
        {
            var way = f.Way((i + 0.5f) / count);
            var size = f.Width * (i % 3 == 0 ? 1.15f : 0.9f);
            stamps.Add(FieldSheet.Crystal, f.At(way), way * size, size, s_white);
        }
    }

    static void DrawFlames(Painter painter, in RingForm f)
    {
        var count = f.Count(FlameStep, least: 8);
        var stamps = new Stamps(painter.Take(count * 4, count * 6));
        // Reduced before the cast, since a float of a large time would be too coarse for a smooth
        // sine.
        var time = (float)(Time.Now % 1000);
        for (var i = 0; i < count; i++)
        {
            var way = f.Way((i + 0.5f) / count);
            // Half the height swings between 0.7 and 1.2 widths. The 2.4 radians from one flame to
            // the next keep neighbours out of step.
            var half = f.Width * (0.95f + 0.25f * MathF.Sin(time * 9 + i * 2.4f));
            // Adding half keeps the foot at 0.4 widths from the middle of the tube, just within
            // its edge at 0.5, so that a flame grows and shrinks only outwards.
            var at = f.At(way) + way * (f.Width * 0.4f + half);
            stamps.Add(FieldSheet.Tooth, at, way * half, f.Width * 0.85f, i % 2 == 0 ? s_saffron : s_coral);
        }
    }
}
