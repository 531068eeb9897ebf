using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// Draws a ring as a glazed tube: shadow, outline, dark body, body and a light line, all from one strip and one line on top of it. Rings
/// next to a <see cref="Lantern"/> shine in its light, the current ring glows, and distant ones are darker. The property "_Flash", 0 to 1,
/// turns the ring white when it is hit.
/// </summary>
public sealed class RingMaterial : Material
{
    public const string Flash = "_Flash";

    /// <summary>The share of its colour that a ring loses for each ring between it and the ball, and the largest share.</summary>
    const float SinkPerRing = 0.026f, MostSink = 0.46f;

    readonly Arc _spare = new();

    public RingMaterial() => Properties.Set(Flash, 0);

    public override void Draw(LineRenderer line, Painter painter)
    {
        var ring = line as RingLine;
        var arc = ring?.Arc ?? _spare;
        var worldScale = line.Object.WorldScale.X;
        if (worldScale < 1e-4f) return;
        arc.Follow(line, worldScale);

        var depth = ring?.ShownDepth ?? 0;
        var flash = 0.85f * Math.Clamp((line.Block ?? Properties).Number(Flash), 0, 1);
        var sunk = MathF.Min(MostSink, SinkPerRing * MathF.Max(0, depth));
        var f = new RingForm(painter, arc, line.Width, worldScale)
        {
            Keep = new Vector4(new Vector3((1 - sunk) * (1 - flash)), 1),
            Add = new Vector4(new Vector3(Palette.Depth.R, Palette.Depth.G, Palette.Depth.B) * sunk * (1 - flash) + new Vector3(flash), 0),
            Sheen = 0.55f * (1 - sunk),
        };
        if (f.Width < 0.05f || f.IsOutside) return;
        Span<RingLight> lights = stackalloc RingLight[4];
        lights = LightsNear(f, line.Object.WorldPosition, lights);

        painter.Use(FieldSheet.Current.Texture);
        if (ring != null && depth < 1) RingPaint.Glow(painter, f, 5, 0.28f * (1 - depth), 0);
        // Many rings may be hit at once; only those near the ball throw light on the water.
        if (flash > 0 && depth < 2) RingPaint.Glow(painter, f, 8, 0.2f * (1 - depth / 2), flash);
        RingPaint.Tube(painter, f, lights);
        if (ring != null && ring.Marks != RingMarks.None) RingPaint.Marks(painter, f, ring.Marks);
    }

    /// <summary>The lights that reach the ring, in pixels.</summary>
    static Span<RingLight> LightsNear(in RingForm f, Vector3 centre, Span<RingLight> room)
    {
        var count = 0;
        foreach (var lantern in Lantern.Lit)
        {
            var away = (lantern.At - new Vector2(centre.X, centre.Y)) * f.Unit;
            var reach = lantern.Reach * f.Unit;
            if (count == room.Length || lantern.Strength <= 0 || MathF.Abs(away.Length() - f.Radius) >= reach) continue;
            room[count++] = new RingLight(f.Centre + away, reach, lantern.Color, lantern.Strength);
        }
        return room[..count];
    }

    /// <summary>Draws only the marks of a ring, for one whose body is painted by another material.</summary>
    internal static void DrawMarks(RingLine ring, Painter painter)
    {
        if (ring.Marks == RingMarks.None) return;
        var worldScale = ring.Object.WorldScale.X;
        if (worldScale < 1e-4f) return;
        ring.Arc.Follow(ring, worldScale);
        painter.Use(FieldSheet.Current.Texture);
        RingPaint.Marks(painter, new RingForm(painter, ring.Arc, ring.Width, worldScale), ring.Marks);
    }
}
