using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>An iron shell around the ball's light, with a fuse that winds around it and burns down.</summary>
public sealed class FuseLook : BallPart
{
    /// <summary>The share of the fuse that has not burnt yet.</summary>
    public float Left = 1;

    public FuseLook() => Order = 1;

    protected override void Draw(Painter painter, Vector2 centre, float ball)
    {
        // Shortly before the blast the shell flashes, faster and faster.
        var glow = Left < 0.3f ? (0.5f + 0.5f * MathF.Sin(18 / (Left + 0.15f))) * (1 - Left / 0.3f) : 0;
        var shell = BallRadius * 0.8f;
        Color top = Color.Mix(Palette.Abyss4, Palette.Coral, glow), bottom = Color.Mix(Palette.Abyss0, Palette.CoralLo, glow);
        painter.Circle(Vector2.Zero, shell, new Paint(Tinted(top), Tinted(bottom)));
        painter.Arc(Vector2.Zero, shell * 0.68f, shell * 0.16f, 110, 50, Tinted(Palette.Foam).Fade(0.7f));

        const float from = 90, whole = 330;
        float way = BallRadius * 1.5f, sweep = -whole * Left;
        painter.Arc(Vector2.Zero, way, BallRadius * 0.24f, from, sweep, Tinted(Palette.Abyss0));
        painter.Arc(Vector2.Zero, way, BallRadius * 0.13f, from, sweep, Tinted(Palette.LampShade));

        painter.Use(FieldSheet.Current.Texture);
        var tip = centre + Way((from + sweep) / 360) * way / painter.Pixel;
        var flicker = 0.85f + 0.15f * MathF.Sin((float)(Time.Now % 100) * 60);
        var spark = new Stamps(painter.Take(12, 18));
        var light = ball * 1.5f * flicker;
        spark.Add(FieldSheet.Glow, tip, new Vector2(0, light), light, Ink.Light(Tinted(Palette.SaffronLo), painter.Alpha));
        for (var i = 0; i < 2; i++)
        {
            var ray = Way(Turns(1.7f) + i / 4f) * (ball * 0.55f * flicker);
            spark.Add(FieldSheet.Crystal, tip, ray, ball * 0.16f, Ink.Light(Palette.Lamp, painter.Alpha));
        }
    }
}
