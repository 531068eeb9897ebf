using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// A tooth that points along its object's y axis, in the colours of danger, cream and coral. Its foot is at the object's position.
/// </summary>
public sealed class SpikeLook : Drawable
{
    /// <summary>Sizes in local units.</summary>
    public float Height = 0.42f, Width = 0.38f;

    /// <summary>How sharp the tooth looks: 0 for blunt and harmless, 1 for dangerous.</summary>
    public float Sharpness = 1;

    static readonly Color s_dark = Palette.Abyss0, s_light = Palette.Lamp, s_red = Palette.Coral;

    public SpikeLook() => Order = 1;

    protected override void Draw(Painter painter)
    {
        var scale = 1 / painter.Pixel;
        var up = Vector2.TransformNormal(Vector2.UnitY, painter.Place) / scale;
        Vector2 foot = painter.ToPixels(Vector2.Zero), side = new(up.Y, -up.X);
        float half = Height * scale / 2, wide = Width * scale / 2, line = 2.6f * Screen.Scale;
        painter.Use(FieldSheet.Current.Texture);
        var stamps = new Stamps(painter.Take(12, 18));
        uint dark = Ink.Pack(s_dark, painter.Alpha), light = Ink.Pack(Color.Mix(Palette.Steel, s_light, Sharpness), painter.Alpha),
            red = Ink.Pack(Color.Mix(Palette.SteelLo, s_red, Sharpness), painter.Alpha);
        stamps.Add(FieldSheet.Tooth, foot + up * (half + line * 0.4f), up * (half + line * 1.6f), wide + line * 1.5f, dark);
        stamps.Add(FieldSheet.Tooth, foot + up * half, up * half, wide, light);
        stamps.Add(FieldSheet.ToothHalf, foot + up * half, up * half, wide, red);
    }
}
