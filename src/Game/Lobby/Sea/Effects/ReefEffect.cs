/*
 * Draws looping decorations on the reefs: flashes, pulsing lights and spreading waves. The base
 * class walks the reefs, leaves out those the lamp does not see, and turns the clock into a cycle
 * number and a share of the cycle for each. The derived classes only turn these numbers into
 * shapes, so no state is kept per reef, and the reef's Whim shifts its cycle against the others.
 */
using System.Numerics;

namespace Spindrift.Lobby;

/// <summary>An animation at each visible reef.</summary>
abstract class ReefEffect(Reef[] reefs) : Drawable
{
    double _onAt;

    protected override void Enable() => (Sorting, Order, _onAt) = (SortingLayer.Background, 2, Time.UnscaledNow);

    protected override void Draw(Painter painter)
    {
        var lamp = new Lamp(painter, _onAt, 2);
        var now = Time.UnscaledNow / Period;
        // With a Period of 5, a time of 12 and a Whim of 0.3, the sum is 2.7: round 2, share 0.7.
        foreach (var reef in reefs)
        {
            // The 2 units beyond the radius leave room for the surf, which runs out to 1.6.
            if (lamp.Sees(new Rect(reef.Centre.X, reef.Centre.Y, 0, 0).Grown(reef.Radius + 2)))
                Draw(painter, reef, (int)(now + reef.Whim), (float)((now + reef.Whim) % 1), lamp.At(painter.ToPixels(reef.Centre)));
        }
    }

    /// <summary>The length of one cycle in seconds.</summary>
    protected abstract float Period { get; }

    protected abstract void Draw(Painter painter, Reef reef, int round, float share, float light);
}

/// <summary>A star that flashes on the outer ring of each reef, at another place each time.</summary>
sealed class Glints(Reef[] reefs) : ReefEffect(reefs)
{
    const float Lit = 0.3f;

    protected override float Period => 5;

    protected override void Draw(Painter painter, Reef reef, int round, float share, float light)
    {
        // A flash fills the first 0.3 of 5 seconds, so it lasts 1.5 seconds and the reef then
        // rests.
        if (share > Lit) return;
        var flash = MathF.Sin(share / Lit * MathF.PI);
        var at = reef.Centre + SeaDrawing.Way(round % 1000 * 2.4f + reef.Whim * 40) * reef.Radius;
        var ink = Ink.Light(Palette.Foam, 0.3f * flash * light);
        Vector2 right = Vector2.UnitX * flash, up = Vector2.UnitY * flash;
        painter.Quad(at - right * 0.4f, at - up * 0.05f, at + right * 0.4f, at + up * 0.05f, 0, ink, 0, ink);
        painter.Quad(at - up * 0.4f, at + right * 0.05f, at + up * 0.4f, at - right * 0.05f, 0, ink, 0, ink);
    }
}

/// <summary>A pulsing light on each large reef.</summary>
sealed class Beacons(Reef[] reefs) : ReefEffect(reefs)
{
    protected override float Period => 6;

    protected override void Draw(Painter painter, Reef reef, int round, float share, float light)
    {
        if (reef.Radius < 2.5f) return;
        // Swings between 0.3 and 1 times the light, and is 0.65 at both ends of the cycle, so
        // rounds join without a jump.
        var breath = (0.65f + 0.35f * MathF.Sin(share * MathF.Tau)) * light;
        painter.Glow(reef.Centre, 1.1f, Paint.Light(Palette.Saffron, 0.14f * breath));
        painter.Circle(reef.Centre, 0.09f, Palette.SaffronHi.Fade(0.35f * breath));
    }
}

/// <summary>Small waves that run outwards from each reef and fade.</summary>
sealed class Surf(Reef[] reefs) : ReefEffect(reefs)
{
    protected override float Period => 7;

    /// <summary>
    /// The opacity is zero at share 0 and 1 and peaks at one third, which hides the jump back from
    /// 1.6 to 0.3 outside the reef.
    /// </summary>
    protected override void Draw(Painter painter, Reef reef, int round, float share, float light) => painter.Arc(
        reef.Centre, reef.Radius + 0.3f + 1.3f * share, 0.07f, reef.Whim * 3600 + round % 360 * 137, 120,
        Palette.Foam.Fade(0.4f * share * (1 - share) * (1 - share) * light), roundEnds: false);
}
