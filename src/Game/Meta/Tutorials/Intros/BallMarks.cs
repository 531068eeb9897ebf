/*
 * Projects each marked ball through the main camera into this drawable's own box and paints a
 * glow, a disc and a pulsing ring there. Mark collects the balls once, so later ones need another
 * call. Draw reads their current position, scale and tint.
 */
using System.Numerics;

namespace Spindrift.Meta;

/// <summary>Draws the balls of the field again above a dark cover, each with a ring around it.</summary>
sealed class BallMarks : Drawable
{
    public Color Accent = Palette.Saffron;

    List<PlayerController> _balls = [];

    public void Mark(bool balls, bool withBot) =>
        _balls = balls ? Game.Root.AllBelow<PlayerController>(inactive: true).FindAll(ball => withBot || !ball.IsDuelBot) : [];

    protected override void Draw(Painter painter)
    {
        if (Camera.Main is not { } camera) return;
        foreach (var ball in _balls)
        {
            if (!ball.IsOn || ball.m_baseImage is not { IsOn: true } look) continue;
            var centre = look.Object.WorldPosition;
            // A second point on the rim is projected too, so the distance between both gives the
            // radius in box units.
            var edge = centre + Vector3.UnitX * look.Radius * look.Object.WorldScale.X;
            if (Seen(centre) is not { } at || Seen(edge) is not { } rim) continue;
            var (radius, color) = (Vector2.Distance(at, rim), Palette.Lamp * look.Tint);
            painter.Glow(at, radius * 4, Paint.Light(Palette.Saffron * look.Tint, 0.7f));
            painter.Circle(at, radius, color);
            // The ring swings between 24 and 36 outside the ball, on unscaled time, so it keeps
            // moving during a pause.
            painter.Ring(at, radius + 30 + 6 * MathF.Sin((float)Time.UnscaledNow * 5), 6, Accent);
        }

        Vector2? Seen(Vector3 world) => camera.WorldToScreen(world) is var pixel ? Object.Box!.FromScreen(new(pixel.X, pixel.Y)) : null;
    }
}
