using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>A dark recess behind lists and locked things, or with round ends behind counters and chips.</summary>
public sealed class WellFace : Drawable
{
    static readonly Color s_line = Palette.Foam.Fade(0.16f);

    /// <summary>Radius of the corners. Half of the height or more makes round ends.</summary>
    public float Radius = 26;

    public float Darkness = 0.55f;

    /// <summary>Colour of a thin line around it; clear for none.</summary>
    public Color Line = Palette.Foam.Fade(0.05f);

    public float LineWidth = 3;

    /// <summary>The background of a counter, a timer or a stat.</summary>
    public static WellFace Pill() => new() { Radius = 1000, Darkness = 0.72f, Line = s_line };

    /// <summary>A pill with a clock for remaining time, best 58 high.</summary>
    /// <param name="write">Keeps the label's text up to date and returns the label's object.</param>
    public static SceneObject Clock(Box box, Func<SceneObject, SceneObject> write) => Pill().In(box,
        new Icon(Icons.Clock).At(-6, -2, 60, 60), write(Fonts.Number(36).Says().Shrinks(24).In(Box.Fill(left: 56, right: 16))));

    /// <summary>The background of something that is still locked.</summary>
    public static WellFace Locked() => new() { Radius = 30, Darkness = 0.72f, Line = s_line };

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        painter.Round(area, Radius, Palette.Abyss0.Fade(Darkness));
        painter.Frame(area, Radius, LineWidth, Line);
    }
}
