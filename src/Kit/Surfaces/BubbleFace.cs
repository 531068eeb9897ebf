using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>A light speech bubble with a small tail.</summary>
public sealed class BubbleFace : Drawable
{
    public float Radius = 26;

    /// <summary>Position of the tail as a share of the width.</summary>
    public float Tail = 0.22f;

    /// <summary>Whether the bubble is below what it refers to, so that the tail points up.</summary>
    public bool IsBelow;

    /// <summary>Places the bubble so that its tail is at a point while it stays between two edges.</summary>
    public void HangAt(float tail, float width, float leftEdge, float rightEdge)
    {
        var left = MathF.Max(leftEdge, MathF.Min(tail - width / 2, rightEdge - width));
        Tail = (tail - left) / width;
        Object.Box!.Pivot = new Vector2(Tail, IsBelow ? 1 : 0);
    }

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        Relief.Outline(painter, area, Radius, 5);
        DrawTail(painter, area, 22, Palette.Abyss0);
        painter.Round(area, Radius, Palette.Lamp);
        DrawTail(painter, area, 15, Palette.Lamp);
    }

    void DrawTail(Painter painter, Rect area, float half, Color color)
    {
        var x = Math.Clamp(area.X + area.Width * Tail, area.X + Radius + half, area.Right - Radius - half);
        var (edge, way) = IsBelow ? (area.Top, 1) : (area.Y, -1);
        painter.Polygon([new Vector2(x - half, edge - way), new Vector2(x + half, edge - way), new Vector2(x, edge + way * half)], color);
    }
}
