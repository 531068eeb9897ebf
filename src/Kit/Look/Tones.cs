using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>The colours of a raised surface: its face from light to shade, the lip below it, and the text on it.</summary>
public sealed record Tones(Color Hi, Color Base, Color Lo, Color Lip, Color Text)
{
    /// <summary>For the one main action of a screen.</summary>
    public static readonly Tones Primary = new(Palette.SaffronHi, Palette.Saffron, Palette.SaffronLo, Palette.SaffronLip, Palette.Ink);

    /// <summary>For any other action.</summary>
    public static readonly Tones Second = new(Palette.White, Palette.Lamp, Palette.LampShade, Palette.LampDeep, Palette.Ink);

    /// <summary>For paying with money or gems.</summary>
    public static readonly Tones Buy = new(Palette.MintHi, Palette.Mint, Palette.MintLo, Palette.MintLip, Palette.Ink);

    /// <summary>For playing an ad.</summary>
    public static readonly Tones Ad = new(Palette.VioletHi, Palette.Violet, Palette.VioletLo, Palette.VioletLip, Palette.White);

    public static readonly Tones Damage = new(Palette.CoralHi, Palette.Coral, Palette.CoralLo, Palette.CoralLip, Palette.White);

    public static readonly Tones Income = Primary;

    /// <summary>For close, back and settings.</summary>
    public static readonly Tones Neutral = new(Palette.Abyss5, Palette.Abyss4, Palette.Abyss3, Palette.Abyss1, Palette.Lamp)
    {
        Edge = Color.Hex("#4F8795"),
    };

    /// <summary>For what cannot be used at the moment.</summary>
    public static readonly Tones Off = new(Palette.OffHi, Palette.Off, Palette.OffLo, Palette.OffLip, Palette.OffText)
    {
        Edge = Color.Hex("#5A7882"),
    };

    /// <summary>The thin light line along the upper edge of the face.</summary>
    public Color Edge { get; init; } = Color.Mix(Hi, Color.White, 0.6f);

    /// <summary>The fill of the face, brighter with a factor above 1 and darker below.</summary>
    public Paint Paint(float light = 1) => Paint(new Color(light, light, light));

    /// <summary>The fill of the face, multiplied by a colour.</summary>
    public Paint Paint(in Color light) => new(Hi * light, Base * light, 0.26f, Lo * light);
}
