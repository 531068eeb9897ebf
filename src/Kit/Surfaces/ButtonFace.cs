using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>The body of a button: shadow, outline, lip and face. The box is the face at rest; the lip lies below it.</summary>
public sealed class ButtonFace : Drawable
{
    const float Outline = 5, PressedLip = 2;

    public Tones Tones = Tones.Primary;

    public float Radius = 32;

    /// <summary>Height of the lip: 9 for small buttons, 12, 16 to 20 for big ones.</summary>
    public float Lip = 12;

    /// <summary>Whether it is flat and grey, for a button that cannot be used at the moment.</summary>
    public bool IsOff;

    /// <summary>How far it is pressed: 0 at rest, 1 fully; slightly negative while it springs back.</summary>
    public float Press;

    /// <summary>How far the face, with everything on it, is below its place at rest.</summary>
    public float Sunk => IsOff ? Lip - (Lip < 16 ? 5 : 6) : (Lip - PressedLip) * Press;

    protected override void Draw(Painter painter)
    {
        var rest = Object.Box!.Rect;
        var face = rest with { Y = rest.Y - Sunk };
        var body = rest with { Y = rest.Y - Lip, Height = face.Top - rest.Y + Lip };
        var tones = IsOff ? Tones.Off : Tones;
        var light = IsOff ? 1 : 1 - 0.07f * Math.Clamp(Press, 0, 1);
        Relief.Shadow(painter, rest, Radius, 28, 26, IsOff ? 0.25f : 0.42f);
        Relief.Outline(painter, body, Radius, Outline);
        painter.Round(body, Radius, tones.Lip.Shade(light));
        Relief.Face(painter, face, Radius, tones.Paint(light), tones.Edge.Shade(light));
    }
}
