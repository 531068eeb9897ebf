using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>A raised plate in a darkened colour for offers, modes and cards. A bright frame shows the rarity.</summary>
public sealed class TileFace : Drawable
{
    public Paint Paint = new(Palette.Abyss4, Palette.Abyss3);

    /// <summary>Whether the gradient runs from left to right instead of from top to bottom.</summary>
    public bool IsSideways;

    public float Radius = 44, Outline = 5;

    /// <summary>Height of the dark foot below it.</summary>
    public float Foot = 14;

    /// <summary>How far it is pressed down.</summary>
    public float Sunk;

    /// <summary>Colour of the frame; clear for none.</summary>
    public Color Frame = Color.Clear;

    public float FrameWidth = 8;

    /// <summary>Colour of a glow around it, for what can be taken now; clear for none.</summary>
    public Color Glow = Color.Clear;

    protected override void Draw(Painter painter)
    {
        var rest = Object.Box!.Rect;
        var area = rest with { Y = rest.Y - Sunk };
        if (Glow.A > 0) painter.Shadow(area, Radius, 40, Glow);
        Relief.Outline(painter, new Rect(rest.X, rest.Y - Foot, rest.Width, rest.Height + Foot - Sunk), Radius, Outline);
        if (Frame.A > 0)
        {
            // Only when visible, since a fading tile would show the frame through its ground.
            painter.Frame(area, Radius, FrameWidth + 1, new Paint(Frame, Frame, 0.5f, Frame.Shade(0.72f)));
            Relief.Ground(painter, area.Grown(-FrameWidth), Radius - FrameWidth, Paint);
        }
        else
        {
            Relief.Ground(painter, area, Radius, Paint, IsSideways);
        }
    }
}
