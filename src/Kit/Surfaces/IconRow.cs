using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>The same icon several times side by side, to show a number. Beyond a certain width they overlap.</summary>
public sealed class IconRow(string name) : Drawable, IContent
{
    public IconRow() : this("") { }

    public string Name = name;

    public int Count
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Object?.Box?.ContentChanged();
        }
    }

    /// <summary>Rotation of each icon in degrees, anticlockwise.</summary>
    public float Angle;

    /// <summary>The distance from one icon to the next, and the greatest width of all together.</summary>
    public float Pitch = 29, Widest = 203;

    /// <summary>The distance from the left end to the centre of the icon with that index, even if there is none yet.</summary>
    public float CentreOf(int index) => Step * (index + 0.5f);

    public float WantedWidth => Step * Count;

    public float WantedHeight(float width) => 0;

    float Step => MathF.Min(Pitch, Widest / Math.Max(1, Count));

    protected override void Draw(Painter painter)
    {
        if (Sheet.Current.Find(Name) is not { } icon) return;
        var area = Object.Box!.Rect;
        var size = icon.Size * (area.Height / icon.Size.Y);
        var ink = Ink.Pack(Color.White, painter.Alpha);
        var place = painter.Place;
        var turn = Matrix3x2.CreateRotation(Angle * MathF.PI / 180);
        for (var i = 0; i < Count; i++)
        {
            painter.Place = turn * Matrix3x2.CreateTranslation(area.X + CentreOf(i), area.Centre.Y) * place;
            painter.Picture(icon, new Rect(-size.X / 2, -size.Y / 2, size.X, size.Y), ink);
        }
    }
}
