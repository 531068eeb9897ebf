using System.Numerics;

namespace Spindrift.LiveOps;

/// <summary>The track down the middle of the ladder, lit as far as the ball. Positions are measured down from its top.</summary>
sealed class LadderSpine : Drawable
{
    const float Width = 22, BallRadius = 27, Above = 600;

    static readonly (float At, Color Color)[] s_ball = [(0, Palette.White), (0.55f, Palette.Lamp), (1, Palette.SaffronHi)];

    /// <summary>Positions of the last stage and of the ball. The ball disappears beyond the last stage.</summary>
    public float Last, Ball;

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        painter.Fill(Down(Last, Width + 16), Palette.Foam.Fade(0.18f));
        painter.Fill(Down(Last, Width + 10), Palette.Abyss0);
        painter.Fill(Down(Math.Min(Ball, Last), Width), Palette.Saffron);
        painter.Fill(Down(Math.Min(Ball, Last), Width) with { Width = 7 }, Palette.SaffronHi);
        if (Ball > Last) return;

        var centre = new Vector2(area.Centre.X, area.Top - Ball);
        var breath = 1 + 0.08f * MathF.Sin((float)(Time.UnscaledNow % 2) * MathF.PI);
        painter.Glow(centre, 250 * breath, Paint.Light(Palette.SaffronLo.Fade(0.55f)));
        painter.Glow(centre, 90 * breath, Paint.Light(Palette.Saffron.Fade(0.8f)));
        painter.Circle(centre, BallRadius + 2, Palette.SaffronLo);
        painter.Radial(centre, BallRadius, s_ball);

        // The track extends above the list, which can be pulled down.
        Rect Down(float to, float width) => new(area.Centre.X - width / 2, area.Top - to, width, to + Above);
    }
}
