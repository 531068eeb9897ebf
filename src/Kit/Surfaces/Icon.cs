using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>
/// A picture of the game's sheet, as large as its box allows; its outline may reach a little beyond. The names are in <see cref="Icons"/>.
/// </summary>
public sealed class Icon(string name) : Drawable, IColored
{
    public Icon() : this("") { }

    /// <summary>The size of the pictures relative to the icons: these are drawn on a grid of 64 units, with 4 more on each side.</summary>
    const float Overhang = 72f / 64;

    Sprite? _sprite;

    public string Name
    {
        get;
        set
        {
            field = value;
            _sprite = null;
        }
    } = name;

    /// <summary>Whether the picture without outline is used, if there is one.</summary>
    public bool IsFlat
    {
        get;
        set
        {
            field = value;
            _sprite = null;
        }
    }

    /// <summary>A tint that is multiplied with the picture's colours.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>The share of colour that is taken away: 1 is all grey.</summary>
    public float Grey;

    protected override void Draw(Painter painter)
    {
        if (Name == "") return;
        _sprite ??= (IsFlat ? Sheet.Current.Find(Name + "Flat") : null) ?? Sheet.Current.Find(Name);
        if (_sprite is null) return;
        var area = Object.Box!.Rect;
        var scale = MathF.Min(area.Width / _sprite.Size.X, area.Height / _sprite.Size.Y) * Overhang;
        var size = _sprite.Size * scale;
        var at = area.Centre - size / 2;
        var style = Grey > 0 ? Ink.Grey(Grey) : Ink.Picture;
        painter.Picture(_sprite, new Rect(at.X, at.Y, size.X, size.Y), Ink.Pack(Color, painter.Alpha), style);
    }
}
