using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>Rays of light behind a strong ball, eight like the points of the damage icon. They shoot out when it hits.</summary>
public sealed class CoronaLook : BallPart
{
    const int Rays = 8;

    /// <summary>Multiplies the length of the rays.</summary>
    public float Strength = 1;

    /// <summary>The share of the rays' length for which there is room, so that they don't cover a small ring.</summary>
    public float Room = 1;

    public CoronaLook() => Order = 1;

    protected override void Draw(Painter painter, Vector2 centre, float ball)
    {
        painter.Use(FieldSheet.Current.Texture);
        var stamps = new Stamps(painter.Take(Rays * 4, Rays * 6));
        var ink = Ink.Light(Color.Mix(Tinted(Palette.Coral), Tinted(Palette.SaffronHi), Flaring), (0.7f + 0.3f * Flaring) * painter.Alpha);
        for (var i = 0; i < Rays; i++)
        {
            var way = Way((i + Turns(0.12f) * Rays) / Rays);
            var length = ball * Room * MathF.Min(2.5f, Strength) * (i % 2 == 0 ? 0.8f : 0.5f) * (1 + 1.6f * Flaring);
            stamps.Add(FieldSheet.Tooth, centre + way * (ball * 0.85f + length), way * length, ball * 0.34f, ink);
        }
    }
}
