/*
 * Builds the triangles of a ring's body and of the light around it, from the rows of its arc and
 * the pixel measures of a RingForm. Tube lays one strip for the body and one for the light line,
 * then rounds the ends of an open ring with Cap. Glow lays a wider strip and lets it fade out past
 * the ends with HalfGlow. Callers put the texture of FieldSheet in use first, and call Glow before
 * Tube so that the body covers the light. Colours are premultiplied by their alpha and packed into
 * a uint for the vertices.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Draws rings as triangles, in pixels.</summary>
static partial class RingPaint
{
    /// <summary>
    /// Ten spokes make nine wedges of 20 degrees each for a half disc.
    /// </summary>
    const int CapRows = 10;

    internal static void Tube(Painter painter, in RingForm f, ReadOnlySpan<RingLight> lights)
    {
        var rows = f.Arc.Rows;
        var patch = painter.Take(rows.Length * 4, (rows.Length - 1) * 12);
        var vertices = patch.Vertices;
        var tube = f.Tube;
        float reach = tube.Reach * f.Width, sheen = tube.LightReach * f.Width;
        // The height of a direction picks the place in the tile: straight down gives Down, level
        // gives the middle, and straight up gives Down + DownToUp. The shading therefore stays
        // fixed on the screen while the ring turns.
        float middle = tube.Down + FieldSheet.Tube.DownToUp / 2, facing = FieldSheet.Tube.DownToUp / 2;
        // The light line has the ring's radius but a centre 0.18 widths higher, so it runs nearer
        // the outer edge at the top and nearer the inner edge at the bottom.
        var lift = f.Centre + new Vector2(0, 0.18f * f.Width);
        var white = Pack(new Vector4(f.Sheen * f.Alpha));
        float right = tube.Right, lightRight = tube.LightRight;
        uint first = 0, last = 0;
        for (var i = 0; i < rows.Length; i++)
        {
            ref readonly var row = ref rows[i];
            var way = f.Turn(row.Way);
            var at = way * f.Radius;
            // Keep scales the colour and Add shifts it. The lights may then push it beyond 1,
            // which Pack limits.
            var color = row.Color * f.Keep + f.Add;
            foreach (ref readonly var light in lights) color += light.On(f.Centre + at);
            var visible = f.Visible(f.Centre + at);
            var ink = Pack(color, f.Alpha * visible);
            var shine = visible < 1 ? Ink.Fade(white, visible) : white;
            // The caps reuse the inks of the end rows, with their lights and fading, so that no
            // seam shows where they join.
            if (i == 0) first = ink;
            last = ink;
            var v = middle + way.Y * facing;
            var n = i * 4;
            vertices[n] = new Vertex(f.Centre + at + way * reach, new Vector2(right, v), ink);
            vertices[n + 1] = new Vertex(f.Centre + at - way * reach, new Vector2(FieldSheet.Tube.Left, v), ink);
            vertices[n + 2] = new Vertex(lift + at + way * sheen, new Vector2(lightRight, tube.Light), shine);
            vertices[n + 3] = new Vertex(lift + at - way * sheen, new Vector2(FieldSheet.Tube.Left, tube.Light), shine);
        }
        TwoStrips(patch, rows.Length);
        if (f.Arc.IsClosed) return;
        Cap(painter, f, rows[0].Way, -1, first);
        Cap(painter, f, rows[^1].Way, 1, last);
    }

    /// <summary>
    /// Draws a half disc at an end. Each spoke of the fan has a middle of its own, since the tube looks different in every direction.
    /// </summary>
    static void Cap(Painter painter, in RingForm f, Vector2 end, float side, uint ink)
    {
        var patch = painter.Take(CapRows * 2, (CapRows - 1) * 3);
        var way = f.Turn(end);
        var along = new Vector2(-way.Y, way.X) * side;
        var centre = f.Centre + way * f.Radius;
        var tube = f.Tube;
        var reach = tube.Reach * f.Width;
        for (var i = 0; i < CapRows; i++)
        {
            // The spokes turn from the outer edge (way) through along to the inner edge (-way).
            // The sign of side points along away from the rows, so that the half disc bulges into
            // the opening.
            var (sin, cos) = MathF.SinCos(MathF.PI * i / (CapRows - 1));
            var spoke = way * cos + along * sin;
            // The same mapping as in Tube, but with the direction of the spoke in place of the
            // ring's.
            var v = tube.Down + (spoke.Y + 1) / 2 * FieldSheet.Tube.DownToUp;
            patch.Vertices[i * 2] = new Vertex(centre + spoke * reach, new Vector2(tube.Right, v), ink);
            patch.Vertices[i * 2 + 1] = new Vertex(centre, new Vector2(tube.Middle, v), ink);
        }
        for (var i = 0; i < CapRows - 1; i++)
        {
            // One triangle for each wedge: a rim point, the next rim point and the middle that
            // belongs to the first of the two.
            patch.Indices[i * 3] = (ushort)(patch.First + i * 2);
            patch.Indices[i * 3 + 1] = (ushort)(patch.First + i * 2 + 2);
            patch.Indices[i * 3 + 2] = (ushort)(patch.First + i * 2 + 1);
        }
    }

    /// <summary>Draws light around the ring, in its own colours or in white.</summary>
    internal static void Glow(Painter painter, in RingForm f, float widths, float strength, float white)
    {
        const int Step = 3;
        var rows = f.Arc.Rows;
        // Takes every third row and the last one in any case. Ten rows give 4, at 0, 3, 6 and 9;
        // eleven give 5, where the index 12 is limited to 10.
        var count = (rows.Length - 2) / Step + 2;
        var patch = painter.Take(count * 2, (count - 1) * 6);
        float reach = widths * f.Width, inwards = MathF.Min(reach, f.Radius);
        var cone = FieldSheet.Cone;
        // Cuts the texture off where the light is cut off, instead of squeezing it. With a reach
        // of 80 and a radius of 40, it ends halfway between the middle of the cone and its left
        // edge.
        var inner = cone.Centre.X - cone.Width / 2 * inwards / reach;
        for (var i = 0; i < count; i++)
        {
            ref readonly var row = ref rows[Math.Min(i * Step, rows.Length - 1)];
            var way = f.Turn(row.Way);
            var at = f.Centre + way * f.Radius;
            var ink = Glowing(row.Color);
            patch.Vertices[i * 2] = new Vertex(at + way * reach, new Vector2(cone.Right, cone.Centre.Y), ink);
            patch.Vertices[i * 2 + 1] = new Vertex(at - way * inwards, new Vector2(inner, cone.Centre.Y), ink);
        }
        Painter.StripIndices(patch, count, 2);
        if (f.Arc.IsClosed) return;
        HalfGlow(painter, f, rows[0].Way, -1, reach, Glowing(rows[0].Color));
        HalfGlow(painter, f, rows[^1].Way, 1, reach, Glowing(rows[^1].Color));

        uint Glowing(Vector4 color)
        {
            // A white above 0 also scales the strength: 0.5 with a strength of 0.2 gives a colour
            // halfway to white at 0.1. At 0 the row's colour shines with the full strength.
            var light = Vector4.Lerp(color, Vector4.One, white) * (strength * (white > 0 ? white : 1));
            // In premultiplied colours an alpha of 0 adds light without covering what lies below.
            return Pack(light with { W = 0 });
        }
    }

    static void HalfGlow(Painter painter, in RingForm f, Vector2 end, float side, float reach, uint ink)
    {
        var way = f.Turn(end);
        var along = new Vector2(-way.Y, way.X) * side * reach;
        var at = f.At(way);
        var cone = FieldSheet.Cone;
        // The glow of a small ring ends in its middle, where that of the opposite side begins.
        var inwards = MathF.Min(reach, f.Radius);
        var inner = cone.Centre.X - cone.Width / 2 * inwards / reach;
        var patch = painter.Take(4, 6);
        patch.Vertices[0] = new Vertex(at + way * reach, new Vector2(cone.Right, cone.Centre.Y), ink);
        patch.Vertices[1] = new Vertex(at - way * inwards, new Vector2(inner, cone.Centre.Y), ink);
        // Away from the end, the texture runs from the middle of the cone to its edge, so the
        // light also fades along the ring. The first two vertices match the end row of Glow.
        patch.Vertices[2] = new Vertex(at + way * reach + along, new Vector2(cone.Right, cone.Y), ink);
        patch.Vertices[3] = new Vertex(at - way * inwards + along, new Vector2(inner, cone.Y), ink);
        Painter.StripIndices(patch, 2, 2);
    }

    /// <summary>Joins rows of four vertices into two separate bands, the second one entirely on top of the first.</summary>
    static void TwoStrips(in Painter.Patch patch, int rows)
    {
        var indices = patch.Indices;
        var n = 0;
        for (var band = 0; band < 4; band += 2)
        {
            // Indices decide what is drawn first, so one band is finished before the other starts.
            // With three rows, a takes the offsets 0 and 4, then 2 and 6, which fills 24 indices.
            for (var a = patch.First + band; a < patch.First + (rows - 1) * 4; a += 4, n += 6)
            {
                indices[n + 5] = (ushort)(a + 1);
                indices[n] = indices[n + 3] = (ushort)a;
                indices[n + 1] = (ushort)(a + 4);
                indices[n + 2] = indices[n + 4] = (ushort)(a + 5);
            }
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static uint Pack(Vector4 color, float alpha)
    {
        alpha *= color.W;
        // Limits the colour before multiplying, so that an overbright one still respects the
        // alpha: (1.4, 0.5, 0, 1) at 0.5 becomes (0.5, 0.25, 0, 0.5).
        var full = Vector4.Min(color, Vector4.One) with { W = 1 };
        return Pack(full * alpha);
    }

    /// <summary>Packs a premultiplied colour with values from 0 to 1.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static uint Pack(Vector4 color)
    {
        // The conversion cuts off decimals, so adding 0.5 rounds. Narrowing keeps just the low
        // bits, which is why the range matters: 1.2 would give 306 and wrap to 50. X ends up in
        // the lowest byte.
        var whole = Vector128.ConvertToInt32(color.AsVector128() * 255 + Vector128.Create(0.5f));
        var shorts = Vector128.Narrow(whole, whole);
        return Vector128.Narrow(shorts, shorts).AsUInt32().ToScalar();
    }
}
