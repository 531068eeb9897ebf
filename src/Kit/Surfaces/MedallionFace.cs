using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>A frame in the form of the game's emblem: a ring whose gap points up and right, over a dark disc.</summary>
public sealed class MedallionFace : Drawable
{
    const float Gap = 40, GapAt = 38;

    public Color Color = Palette.Lamp;

    public float Width = 10;

    static readonly (float At, Color Color)[] s_disc =
        [(0, Palette.Abyss0.Fade(0.25f)), (0.7f, Palette.Abyss0.Fade(0.45f)), (1, Palette.Abyss0.Fade(0.75f))];

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        var radius = (MathF.Min(area.Width, area.Height) - Width) / 2 - 4;
        var (centre, from) = (area.Centre, GapAt + Gap / 2);
        painter.Radial(centre, radius - Width * 0.2f, s_disc);
        painter.Arc(centre, radius, Width + 8, from, 360 - Gap, Palette.Abyss0);
        painter.Arc(centre, radius, Width, from, 360 - Gap, Color);
        var light = Color.Mix(Color, Color.White, 0.55f);
        painter.Arc(centre + new Vector2(0, Width * 0.1f), radius, Width * 0.25f, from + 1, 358 - Gap, light);
    }
}
