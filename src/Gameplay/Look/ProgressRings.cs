/*
 * Turns the number in Passed into a picture: lit rings inside, one partly lit ring with the ball
 * at its end, and dark rings outside. Update only advances _turn, from which Draw derives the
 * angles and the ages of the sparks, so neither keeps a position of its own. Whole rings share
 * three arcs made in the constructor, while the arc of the begun ring is remade when its share
 * changes. IsBroken stops the clock and swaps the colours and the ball.
 */
using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>Rings around the object that the ball lights one after another, from the inside out.</summary>
public sealed class ProgressRings : Drawable
{
    const float Inner = 168, Step = 45, Width = 25, BallRadius = 31;

    /// <summary>The opening of each ring, and the angle from the start of one ring to that of the next, in degrees.</summary>
    const float Gap = 34, Shift = 137;

    static readonly (float At, Color Color)[] s_ember = [(0, Color.Hex("#8A3E3A")), (1, Color.Hex("#2A2238"))],
        s_cold = [(0, Palette.Abyss2), (1, Palette.Abyss1)];

    static readonly Gradient s_lit = Lit(), s_dark = new(Palette.Abyss4, Palette.Abyss4), s_grey = new(Palette.OffHi, Palette.OffHi),
        s_broken = new(Palette.Coral, Palette.Coral);

    readonly int _count;
    readonly Arc _lit = new(), _dark = new(), _grey = new(), _begun = new();
    float _begunShare = -1;
    double _turn;

    public ProgressRings(int count)
    {
        _count = count;
        _lit.Make(Gap, s_lit);
        _dark.Make(Gap, s_dark);
        _grey.Make(Gap, s_grey);
    }

    /// <summary>The number of rings that are lit. A fraction is the ball's progress on the current ring.</summary>
    public float Passed { get; set; }

    /// <summary>Shows a lost run: nothing moves, the light is out, and the ball is cracked.</summary>
    public bool IsBroken
    {
        get;
        // The share may stay the same while the colours change, so -1, which no clamped share can
        // equal, forces Draw to remake the begun arc.
        set => (field, _begunShare) = (value, -1);
    }

    protected override void Update()
    {
        // Unscaled time keeps the rings turning while the game's time is slowed or stopped.
        if (!IsBroken) _turn += Time.UnscaledDelta;
    }

    protected override void Draw(Painter painter)
    {
        var centre = Object.Box!.Rect.Centre;
        // Passed = 2.5 gives ring 2 with share 0.5, a sweep of 163 of its 326 degrees. When all
        // rings are passed, the last one stays current with share 1. A lost run just short of a
        // ring, such as 2.99, moves on to ring 3 and shows it at 0.45.
        var current = Math.Clamp((int)(Passed + (IsBroken ? 0.02f : 0)), 0, _count - 1);
        var share = Math.Clamp(Passed - current, IsBroken ? 0.45f : 0.02f, 1);
        var sweep = (360 - Gap) * share;
        if (share != _begunShare) _begun.Make(360 - sweep, IsBroken ? s_broken : s_lit);
        _begunShare = share;
        var ball = centre + Painter.Direction(Begin(current) - sweep) * (Inner + Step * current);

        painter.Radial(centre, Inner + Step * current, IsBroken ? s_cold : s_ember);
        painter.Use(FieldSheet.Current.Texture);
        var light = new RingLight(painter.ToPixels(ball), 330 / painter.Pixel, Lantern.Warm);
        var lights = IsBroken ? default : new ReadOnlySpan<RingLight>(in light);
        // The current ring is drawn dark here at its full sweep; its lit piece goes over it
        // afterwards.
        for (var i = _count - 1; i >= 0; i--)
        {
            var whole = Form(painter, i >= current ? _dark : IsBroken ? _grey : _lit, i, 360 - Gap);
            RingPaint.Tube(painter, whole, lights);
        }
        var begun = Form(painter, _begun, current, sweep);
        RingPaint.Glow(painter, begun, 4, 0.24f, 0);
        RingPaint.Tube(painter, begun, lights);
        if (IsBroken) DrawCracked(painter, ball);
        else DrawBall(painter, ball, Painter.Direction(Begin(current) - sweep + 90));
    }

    /// <summary>The angle at which a ring begins, in degrees. It runs clockwise from there. Neighbours turn against each other.</summary>
    float Begin(int ring) => 40 + Shift * ring + (float)(_turn * (ring % 2 == 0 ? -14 : 10) % 360);

    /// <summary>
    /// Half the opening is added to the angle so that a whole ring and the begun piece start at the
    /// same place, though their openings differ. The ball relies on this, as it sits at Begin minus
    /// the sweep.
    /// </summary>
    RingForm Form(Painter painter, Arc arc, int ring, float sweep) =>
        new(painter, arc, Object.Box!.Rect.Centre, float.DegreesToRadians(Begin(ring) + (360 - sweep) / 2), Inner + Step * ring, Width)
        {
            Keep = Vector4.One, Sheen = 0.6f,
        };

    void DrawBall(Painter painter, Vector2 at, Vector2 behind)
    {
        const int Sparks = 12;
        BallLook.DrawSign(painter, painter.ToPixels(at), BallRadius / painter.Pixel, reach: 4.6f);
        for (var i = 0; i < Sparks; i++)
        {
            // A spark lives 1 / 1.6 = 0.625 seconds and then starts again at the ball. The step of
            // 0.618 spreads the ages, and the sine below gives each spark a fixed angle within 0.8
            // radians of straight behind.
            var age = (float)((_turn * 1.6 + i * 0.618) % 1);
            var way = Vector2.Transform(behind, Matrix3x2.CreateRotation(MathF.Sin(i * 2.4f) * 0.8f));
            var from = at + way * (BallRadius + 8 + 110 * age);
            painter.Line(from, from + way * 18 * (1 - age / 2), 4.5f, Palette.Lamp.Fade(1 - age * age));
        }
    }

    static void DrawCracked(Painter painter, Vector2 at)
    {
        painter.Glow(at, 130, Palette.Coral.Fade(0.4f));
        painter.Circle(at, BallRadius + 2, Palette.Abyss0);
        painter.Circle(at, BallRadius - 3, new Paint(Color.Hex("#A39684"), Color.Hex("#6E6357")));
        ReadOnlySpan<Vector2> crack =
            [at + new Vector2(-5, 24), at + new Vector2(7, 8), at + new Vector2(-7, -3), at + new Vector2(5, -20)];
        painter.Line(crack, 4, Palette.Abyss1);
    }

    static Gradient Lit()
    {
        var gradient = new Gradient();
        gradient.SetKeys([new(Color.Hex("#FF8A4C"), 0), new(Color.Hex("#F03CF0"), 0.5f), new(Color.Hex("#FF4D6D"), 1)], [new(1, 0)]);
        return gradient;
    }
}
