/*
 * Collects the default colours, opacities and sizes of the shop's look in one settings object. The
 * colours are parsed by Hex while the object is created, so a mistyped one shows up as magenta on
 * screen instead of stopping the creation.
 */
namespace Spindrift.Dormant;

public sealed class ShopStyle : SettingsAsset
{
    /// <summary>
    /// Hex has to stay static, because field initialisers cannot call instance methods. The digits
    /// are pairs for red, green and blue: "5A6272" is 90, 98 and 114.
    /// </summary>
    public Color neutral = Hex("5A6272"), blue = Hex("3B8CFF"), purple = Hex("B04DFF"), orange = Hex("FF8A1F");

    /// <summary>The opacity of each of the four colours' glow.</summary>
    public float[] glowAlpha = [0.08f, 0.09f, 0.11f, 0.13f];

    public float topGlowAlpha = 0.2f, topGlowScale = 1.25f;
    public Color epicFrameGlow = Hex("FFD21F");
    /// <summary>
    /// Keep the minimum below the maximum when changing these opacities, as the class does not
    /// compare them.
    /// </summary>
    public float epicGlowMinAlpha = 0.1f, epicGlowMaxAlpha = 0.28f, epicGlowPulse = 1.2f;
    public Color gold = Hex("FFC21A"), goldDark = Hex("FF9A1A"), tagRed = Hex("E8192C"), mutedText = Hex("9AA3B5");
    public Color pillFill = Hex("0E1015"), pillOutline = Hex("3A3F4B");
    public float frameGlowAlpha = 0.3f;
    public Color accent = Hex("FFE600"), accentText = Hex("1A1A1A"), darkLabelText = Hex("1A1A1A"), buyGreen = Hex("0CB600");
    public Color secondaryFill = Color.Black, secondaryOutline = Color.White;
    public Color disabledFill = Hex("1E1E1E"), disabledOutline = Hex("5A5A5A");
    public float pressedScale = 0.95f, pressedDarken = 0.15f;
    public Color redDot = Hex("FF2B22");
    public float cardSpacing = 60, fadeHeight = 56;

    /// <summary>Parses a colour from hexadecimal digits without "#". Invalid text gives magenta, which is easy to notice.</summary>
    public static Color Hex(string hex) => Color.TryHex("#" + hex, out var color) ? color : new Color(1, 0, 1);
}
