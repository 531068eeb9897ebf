using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>A row of a list; the player's own row is highlighted.</summary>
public sealed class RowFace : Drawable
{
    static readonly Paint s_own = new(Color.Hex("#236C7C"), Palette.Abyss3);
    static readonly Color s_line = Palette.Foam.Fade(0.06f);

    public bool IsOwn;

    public float Radius = 25;

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        if (IsOwn)
        {
            Relief.Outline(painter, area, Radius, 4);
            painter.Round(area, Radius, Palette.Saffron);
            painter.Round(area.Grown(-4), Radius - 4, s_own);
            return;
        }
        painter.Round(area, Radius, Palette.Abyss0.Fade(0.5f));
        painter.Frame(area, Radius, 2, s_line);
    }
}
