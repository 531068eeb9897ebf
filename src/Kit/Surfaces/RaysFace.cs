using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>Broad beams of light that turn slowly around the middle of the box, brightest in the centre.</summary>
public sealed class RaysFace : Drawable
{
    public int Count = 11;

    /// <summary>Where the beams end and begin, in canvas units from the centre.</summary>
    public float Length = 1200, From = 60;

    public Color Color = Palette.Abyss5.Fade(0.35f);

    /// <summary>Whether they are added to what lies behind, as sunlight is.</summary>
    public bool IsLight;

    /// <summary>Degrees per second.</summary>
    public float Speed = 4;

    protected override void Draw(Painter painter)
    {
        var centre = Object.Box!.Rect.Centre;
        var turn = (float)(Time.UnscaledNow * Speed % 360);
        var ink = IsLight ? Ink.Light(Color, painter.Alpha) : Ink.Pack(Color, painter.Alpha);
        painter.Use(null);
        for (var i = 0; i < Count; i++)
        {
            // Uneven beams look like light under water, even ones would look like a wheel.
            var width = 360f / Count * (0.3f + 0.25f * MathF.Abs(MathF.Sin(i * 2.4f)));
            var from = turn + 360f * i / Count;
            Vector2 a = Painter.Direction(from), b = Painter.Direction(from + width);
            painter.Quad(centre + a * From, centre + b * From, centre + b * Length, centre + a * Length, ink, ink, 0, 0);
        }
    }
}
