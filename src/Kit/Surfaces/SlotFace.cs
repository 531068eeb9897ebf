using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>
/// A place for a card that was taken: round for cards of the ball, else square. An empty one is a
/// thin line around a dark sign of its kind. The line lies outside the box.
/// </summary>
public sealed class SlotFace : Drawable
{
    static readonly Paint s_full = new(Color.Hex("#1F5566"), Palette.Abyss2);
    static readonly Color s_empty = Palette.Foam.Fade(0.18f);

    const float Line = 4;

    public SlotKind Kind;

    public bool IsFull;

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        var radius = Kind == SlotKind.Ball ? area.Height / 2 : area.Height * 0.26f;
        if (IsFull)
        {
            Relief.Outline(painter, area, radius, 2 * Line);
            painter.Round(area.Grown(Line), radius + Line, Palette.Lamp);
            painter.Round(area, radius, s_full);
            return;
        }
        painter.Round(area, radius, Palette.Abyss0.Fade(0.35f));
        painter.Frame(area.Grown(3), radius + 3, 3, s_empty);
        DrawSign(painter, area.Centre, area.Height / 94);
    }

    void DrawSign(Painter painter, Vector2 at, float scale)
    {
        switch (Kind)
        {
            case SlotKind.Ball:
                painter.Frame(Around(at, 34 * scale, 34 * scale), 1000, 5 * scale, Palette.Abyss5);
                break;
            case SlotKind.Trail:
                var tail = Around(at - new Vector2(6, 0) * scale, 32 * scale, 12 * scale);
                uint dark = Ink.Pack(Palette.Abyss5, painter.Alpha), clear = Ink.Pack(Palette.Abyss5, 0);
                painter.Quad(tail.Min, new(tail.Right, tail.Y), tail.Max, new(tail.X, tail.Top), clear, dark, dark, clear);
                painter.Circle(new Vector2(tail.Right, at.Y), 6 * scale, Palette.Abyss5);
                break;
            default:
                var half = new Vector2(16 * scale, 0);
                painter.Polygon([at - half, at + new Vector2(0, 17 * scale), at + half], Palette.Abyss5);
                painter.Round(Around(at - new Vector2(0, 8) * scale, 16 * scale, 17 * scale), 2 * scale, Palette.Abyss5);
                break;
        }
    }

    static Rect Around(Vector2 at, float width, float height) => new(at.X - width / 2, at.Y - height / 2, width, height);
}

/// <summary>What the card of a slot changes.</summary>
public enum SlotKind
{
    Boost,
    Ball,
    Trail,
}
