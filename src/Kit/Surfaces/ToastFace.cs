using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>The dark background of a short message.</summary>
public sealed class ToastFace : Drawable
{
    public Color Line = Palette.Mint;

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        painter.Round(area, 1000, Palette.Abyss0.Fade(0.94f));
        painter.Frame(area, 1000, 3, Line);
    }
}
