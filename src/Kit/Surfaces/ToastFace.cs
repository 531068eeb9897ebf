using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>The dark background of a short message: a pill, or a plate if the message takes several lines.</summary>
public sealed class ToastFace : Drawable
{
    const float Radius = 36;

    public Color Line = Palette.Mint;

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        painter.Round(area, Radius, Palette.Abyss0.Fade(0.94f));
        painter.Frame(area, Radius, 3, Line);
    }
}
