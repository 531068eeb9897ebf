/*
 * Draws two turning seams on the ball and, for 0.3 seconds after Leap, two ripples where it
 * bounced. Leap keeps the place in world units and DrawRipples converts it anew each time, so the
 * ripples stay there while the ball moves on.
 */
using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>The seams of a rubber ball, and the ripples that it leaves where it bounced.</summary>
public sealed class SpringLook : BallPart
{
    const float RippleTime = 0.3f;

    Vector3 _at;
    float _ripple = 1;

    public SpringLook() => Order = 1;

    public void Leap(Vector3 at)
    {
        _at = at;
        _ripple = 0;
    }

    protected override void Update()
    {
        if (_ripple < 1) _ripple = MathF.Min(1, _ripple + Time.Delta / RippleTime);
    }

    protected override void Draw(Painter painter, Vector2 centre, float ball)
    {
        var turn = 360 * Turns(0.6f);
        var seam = new Paint(Tinted(Palette.Coral), Tinted(Palette.Coral));
        for (var side = 0; side < 2; side++)
        {
            var way = Way(turn / 360 + side / 2f);
            // The arc's centre lies outside the ball, and its 104 degrees are centred on the
            // direction back to the ball's middle: from 128 to 232 when turn and side are 0.
            painter.Arc(way * BallRadius * 1.15f, BallRadius * 0.8f, BallRadius * 0.17f, turn + side * 180 + 180 - 52, 104, seam);
        }
        if (_ripple < 1) DrawRipples(painter);
    }

    /// <summary>Draws two arcs that bend towards the middle of the rings, where the ball flies.</summary>
    void DrawRipples(Painter painter)
    {
        var unit = 1 / Object.WorldScale.X;
        var away = (_at - Object.WorldPosition) * unit;
        // The direction from the bounce to the world's origin, in degrees. A bounce at (0, 3)
        // gives -90, so the arc runs from -150 to -30.
        var inwards = MathF.Atan2(-_at.Y, -_at.X) * (180 / MathF.PI);
        var fade = (1 - _ripple) * (1 - _ripple);
        for (var i = 0; i < 2; i++)
        {
            // Sizes in world units, turned into local ones: the first ripple grows from 0.25 to
            // 1.15, the second from 0.55 to 1.45.
            var radius = (0.25f + 0.3f * i + 0.9f * _ripple) * unit;
            painter.Arc(new Vector2(away.X, away.Y), radius, 0.09f * unit * (1 - 0.6f * _ripple), inwards - 60, 120,
                Tinted(Palette.Lamp).Fade(fade * (1 - 0.35f * i)));
        }
    }
}
