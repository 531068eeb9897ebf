using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>
/// The text styles. Sizes are for the canvas of 1080 x 1920; nothing is set below 24. The plain forms stand on panels and buttons,
/// the <c>Lifted</c> ones wear an outline and a hard drop for the field and for pictures.
/// </summary>
public static class Fonts
{
    public const string DisplayFace = "OpenSans_Condensed-ExtraBoldItalic", NumberFace = "OpenSans_Condensed-ExtraBold",
        BodyFace = "OpenSans_SemiCondensed-Bold", BodyLightFace = "OpenSans_SemiCondensed-SemiBold";

    /// <summary>Titles and the words of big buttons, in capitals.</summary>
    public static TextStyle Display(float size = 100, Color? color = null) =>
        new(DisplayFace, size) { Color = color ?? Palette.Lamp, IsUpperCase = true, LineHeight = 1 };

    /// <summary>Amounts, prices, counters.</summary>
    public static TextStyle Number(float size = 44, Color? color = null) =>
        new(NumberFace, size) { Color = color ?? Palette.Lamp, LineHeight = 1.1f };

    /// <summary>Names of things and the words of buttons, in capitals.</summary>
    public static TextStyle Label(float size = 34, Color? color = null) =>
        new(NumberFace, size) { Color = color ?? Palette.Lamp, IsUpperCase = true, Tracking = 1.5f, LineHeight = 1.1f };

    /// <summary>The words of buttons.</summary>
    public static TextStyle Action(float size = 42, Color? color = null) => Label(size, color) with { Tracking = 0.6f };

    /// <summary>Sentences.</summary>
    public static TextStyle Body(float size = 34, Color? color = null) => new(BodyFace, size) { Color = color ?? Palette.Lamp };

    /// <summary>Sentences that say less.</summary>
    public static TextStyle BodyLight(float size = 32, Color? color = null) => new(BodyLightFace, size) { Color = color ?? Palette.Foam };

    /// <summary>With the outline and the hard drop that suit its size.</summary>
    public static TextStyle Lifted(this TextStyle style, Color? outline = null)
    {
        var (width, drop) = style.Size < 45 ? (3, 3) : style.Size < 90 ? (4, 4) : (6, 7);
        return style with { Outline = width, Drop = drop, OutlineColor = outline ?? Palette.Abyss0 };
    }

    /// <summary>White on coral wears a thin dark red line instead.</summary>
    public static TextStyle OnCoral(this TextStyle style) =>
        style with { Color = Palette.White, Outline = 3, Drop = 3, OutlineColor = Palette.CoralLip };
}
