using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>A light bubble with a small tail towards what it speaks of.</summary>
public sealed class BubbleFace : Drawable
{
    public float Radius = 26;

    /// <summary>Where the tail is, as a share of the width.</summary>
    public float Tail = 0.22f;

    /// <summary>The tail points up; else down.</summary>
    public bool IsBelow;

    /// <summary>Hangs the bubble by its tail, which is at a point between two edges; it moves aside for them.</summary>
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
