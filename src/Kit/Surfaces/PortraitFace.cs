using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>The disc behind a player's picture, with its rim.</summary>
public sealed class PortraitFace : PartFace
{
    static readonly (float At, Color Color)[] s_halo =
    [
        (0, Palette.SaffronHi), (0.45f, Palette.SaffronLo.Fade(0.6f)), (0.75f, Palette.SaffronLo.Fade(0.2f)),
        (1, Palette.SaffronLo.Fade(0)),
    ];

    /// <summary>Colour of the rim: saffron for the player, or that of the place on a podium.</summary>
    public Color Rim = Palette.Abyss5;

    /// <summary>Colour of the disc at its top.</summary>
    public Color Tone = Palette.Abyss2;

    /// <summary>Whether the ball replaces a missing picture.</summary>
    public bool ShowsBall;

    /// <summary>Which parts are drawn. A picture lies between two of these objects: the disc behind it, the rim over its edge.</summary>
    public bool HasDisc = true, HasRim = true;

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        var (centre, radius) = (area.Centre, MathF.Min(area.Width, area.Height) / 2);
        var rim = Math.Clamp(radius * 0.085f, 3, 8);
        var line = MathF.Max(2, rim * 0.55f);
        if (HasDisc) painter.Circle(centre, radius - rim, new Paint(Tone, Tone.Shade(0.55f)));
        if (ShowsBall)
        {
            painter.Radial(centre, radius * 0.85f, s_halo);
            painter.Circle(centre, radius * 0.42f, new Paint(Palette.White, Palette.Lamp, 0.5f, Palette.SaffronHi));
        }
        if (!HasRim) return;
        painter.Ring(centre, radius - rim / 2, rim + 2 * line, Palette.Abyss0);
        painter.Ring(centre, radius - rim / 2, rim, Rim);
    }
}
