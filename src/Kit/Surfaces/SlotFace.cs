using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>A place for a card that was taken: round for ball cards, else square. An empty one is a thin line.</summary>
public sealed class SlotFace : Drawable
{
    static readonly Paint s_full = new(Color.Hex("#1F5566"), Palette.Abyss2);
    static readonly Color s_empty = Palette.Foam.Fade(0.18f);

    public bool IsRound, IsFull;

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        var radius = IsRound ? area.Height / 2 : area.Height * 0.26f;
        if (!IsFull)
        {
            painter.Round(area, radius, Palette.Abyss0.Fade(0.35f));
            painter.Frame(area, radius, 3, s_empty);
            return;
        }
        Relief.Outline(painter, area, radius, 4);
        painter.Round(area, radius, Palette.Lamp);
        painter.Round(area.Grown(-4), radius - 4, s_full);
    }
}
