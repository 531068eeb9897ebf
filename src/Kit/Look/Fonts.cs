using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>
/// The text styles. Sizes are for the canvas of 1080 x 1920; nothing is smaller than 24. The plain forms are for panels
/// and buttons, the <c>Lifted</c> ones with an outline and a hard drop for the playing field and for pictures.
/// </summary>
public static class Fonts
{
    public const string DisplayFace = "OpenSans_Condensed-ExtraBoldItalic", NumberFace = "OpenSans_Condensed-ExtraBold",
        BodyFace = "OpenSans_SemiCondensed-Bold", BodyLightFace = "OpenSans_SemiCondensed-SemiBold";

    /// <summary>For titles and the words of big buttons, in capitals.</summary>
    public static TextStyle Display(float size = 100, Color? color = null) =>
        new(DisplayFace, size) { Color = color ?? Palette.Lamp, IsUpperCase = true, LineHeight = 1 };

    /// <summary>For amounts, prices and counters.</summary>
    public static TextStyle Number(float size = 44, Color? color = null) =>
        new(NumberFace, size) { Color = color ?? Palette.Lamp, LineHeight = 1.1f };

    /// <summary>For names of things, in capitals.</summary>
    public static TextStyle Label(float size = 34, Color? color = null) =>
        new(NumberFace, size) { Color = color ?? Palette.Lamp, IsUpperCase = true, Tracking = 1.5f, LineHeight = 1.1f };

    /// <summary>For the words of buttons, in capitals.</summary>
    public static TextStyle Action(float size = 42, Color? color = null) => Label(size, color) with { Tracking = 0.6f };

    /// <summary>For sentences.</summary>
    public static TextStyle Body(float size = 34, Color? color = null) => new(BodyFace, size) { Color = color ?? Palette.Lamp };

    /// <summary>For less important sentences.</summary>
    public static TextStyle BodyLight(float size = 32, Color? color = null) => new(BodyLightFace, size) { Color = color ?? Palette.Foam };

    /// <summary>Adds the outline and the hard drop that suit the size.</summary>
    public static TextStyle Lifted(this TextStyle style, Color? outline = null)
    {
        var (width, drop) = style.Size < 45 ? (3, 3) : style.Size < 90 ? (4, 4) : (6, 7);
        return style with { Outline = width, Drop = drop, OutlineColor = outline ?? Palette.Abyss0 };
    }

    /// <summary>For white text on coral, with a thin dark red outline.</summary>
    public static TextStyle OnCoral(this TextStyle style) =>
        style with { Color = Palette.White, Outline = 3, Drop = 3, OutlineColor = Palette.CoralLip };
}
