/*
 * Stamps the sheet's round glow at the particle's own origin, in light ink of its colour.
 */
using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Draws particles as soft spots of light.</summary>
public sealed class GlowParticle : ParticleMaterial
{
    public override void Draw(in ParticleLook particle, Painter painter)
    {
        // Half the height in pixels; a spot less than one pixel high is skipped.
        var half = particle.Size.Y / 2 / painter.Pixel;
        if (half < 0.5f) return;
        painter.Use(FieldSheet.Current.Texture);
        var stamp = new Stamps(painter.Take(4, 6));
        stamp.Add(FieldSheet.Glow, painter.ToPixels(Vector2.Zero), new Vector2(0, half), half, Ink.Light(particle.Color, painter.Alpha));
    }
}
