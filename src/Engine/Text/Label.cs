using System.Numerics;

namespace Spindrift.Engine;

public enum TextAlign
{
    Left,
    Centre,
    Right,
}

/// <summary>A text, in the user interface or in the world, with tags for colour, size, weight and pictures.</summary>
public sealed class Label : Drawable
{
    public string Text = "";

    public TextStyle Style = new("", 32);

    public TextAlign Align = TextAlign.Centre;

    /// <summary>Multiplies the style's colour.</summary>
    public Color Color = Color.White;

    /// <summary>The size that the text wants, on one line.</summary>
    public Vector2 PreferredSize => Vector2.Zero;

    protected internal override void Draw(Painter painter) { }
}
