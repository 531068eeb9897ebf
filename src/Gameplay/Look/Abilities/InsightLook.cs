/*
 * Draws three sparks a third of a turn apart, each a row of eight discs that shrink and fade
 * backwards along the orbit, with a glow on the first. Flaring from the base class widens the
 * orbit and enlarges the discs.
 */
using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>Three sparks that circle the ball of the learning ability. With every hit they shine and their orbits widen.</summary>
public sealed class InsightLook : BallPart
{
    const int Sparks = 3, Tail = 7;

    public InsightLook() => Order = 11;

    protected override void Draw(Painter painter, Vector2 centre, float ball)
    {
        painter.Use(FieldSheet.Current.Texture);
        // Each spark takes eight discs and one glow. That makes 27 stamps of 4 vertices and 6
        // indices, so 108 and 162 in all.
        var stamps = new Stamps(painter.Take(Sparks * (Tail + 2) * 4, Sparks * (Tail + 2) * 6));
        var way = ball * (2.1f + 0.6f * Flaring);
        var light = Tinted(Palette.VioletHi);
        for (var i = 0; i < Sparks; i++)
        {
            var turn = Turns(0.7f) + (float)i / Sparks;
            // Runs from the tail's end to the head, so that the head is drawn last, on top.
            for (var k = Tail; k >= 0; k--)
            {
                var share = 1 - (float)k / (Tail + 1);
                var at = centre + Way(turn - 0.022f * k) * way;
                var size = ball * (0.3f + 0.15f * Flaring) * share;
                stamps.Add(FieldSheet.Disc, at, new Vector2(0, size), size, Ink.Pack(light, (k == 0 ? 1 : 0.5f * share) * painter.Alpha));
                if (k == 0) stamps.Add(FieldSheet.Glow, at, new Vector2(0, size * 3), size * 3, Ink.Light(light, painter.Alpha));
            }
        }
    }
}
