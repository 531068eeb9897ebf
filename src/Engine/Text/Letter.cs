using System.Text;

namespace Spindrift.Engine;

/// <summary>A character of a text, or a picture in it, ready for layout.</summary>
struct Letter
{
    internal const int Break = '\n', PictureCode = 0xFFFC;

    internal int Code;

    /// <summary>Its index in the original text.</summary>
    internal int Source;

    internal Look Look;
    internal Glyph Glyph;

    /// <summary>The font that the glyph comes from.</summary>
    internal Font Font;
    internal Sprite? Picture;
    internal bool IsTinted;

    /// <summary>How far the pen moves on, for a label of this size.</summary>
    internal readonly float Advance(float size, float tracking) =>
        Code == Break ? 0 : (Glyph.Advance + (Look.IsBold ? 2 * Look.BoldGrowth : 0)) * Look.Scale * size + tracking;

    /// <summary>Whether a line may end after it.</summary>
    internal readonly bool EndsWord => Code is '-' or '–' or '—' or '\u200B' || (IsSpace(Code) && Code is not ('\u00A0' or '\u202F'));

    internal static bool IsSpace(int code) => code == ' ' || (code > 126 && Rune.IsValid(code) && Rune.IsWhiteSpace(new Rune(code)));

    /// <summary>Whether a character only controls how its neighbours look.</summary>
    internal static bool IsInvisible(int code) =>
        code is '\r' or 0xAD or 0xFEFF or (>= 0x200C and <= 0x200F) or (>= 0xFE00 and <= 0xFE0F)
        || (code < ' ' && code is not ('\n' or '\t'));
}

/// <summary>How tags make a stretch of text look.</summary>
/// <param name="Color">Replaces the label's own colour; null keeps it.</param>
/// <param name="Scale">Share of the label's size.</param>
readonly record struct Look(Color? Color, float Alpha, float Scale, bool IsBold)
{
    /// <summary>How much wider bold letters are on each side, as a share of their size.</summary>
    internal const float BoldGrowth = 0.014f;

    internal static readonly Look Plain = new(null, 1, 1, false);
}
