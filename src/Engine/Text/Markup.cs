/*
 * Keeps the running look while Paragraph.Read walks through a text. The caller makes one Markup
 * per text, calls Read where a '<' stands and copies Look into the letters that follow, so tags
 * must be read in text order. Read hands a tag to Open or Close, which update Look; after a sprite
 * tag, Picture and IsTinted tell the caller what to insert. Colours and sizes nest on separate
 * stacks and bold is counted, so different kinds may overlap.
 */
using System.Globalization;

namespace Spindrift.Engine;

/// <summary>
/// Reads the tags of a text: <c>color</c>, <c>alpha</c>, <c>size</c>, <c>b</c> and <c>sprite</c>,
/// in any letter case. A tag that is not closed holds to the end; an unknown one is shown as text.
/// </summary>
ref struct Markup(TextSettings settings, float size)
{
    const int Deepest = 8;

    Depths _colors, _sizes;
    int _colorDepth, _sizeDepth, _bold;

    internal Look Look = Look.Plain;

    /// <summary>The picture that the last tag put into the text, or null.</summary>
    internal Sprite? Picture;
    internal bool IsTinted;

    /// <summary>Reads a tag at the beginning of the text and returns its length, or 0 when there is none.</summary>
    internal int Read(ReadOnlySpan<char> text)
    {
        // Cleared first, or the caller would insert the last picture again after the next tag.
        Picture = null;
        var end = text.IndexOf('>');
        // Covers a missing '>' (-1) and an empty "<>" (1), so that tag[0] below exists.
        if (end < 2) return 0;
        var tag = text[1..end];
        var isKnown = tag[0] == '/' ? Close(tag[1..]) : Open(tag);
        return isKnown ? end + 1 : 0;
    }

    bool Open(ReadOnlySpan<char> tag)
    {
        var split = tag.IndexOfAny('=', ' ');
        var name = split < 0 ? tag : tag[..split];
        var value = split < 0 ? default : Unquoted(tag[(split + 1)..]);
        if (Is(name, "color")) return SetColor(value);
        if (Is(name, "size")) return SetSize(value);
        if (Is(name, "alpha")) return SetAlpha(value);
        if (Is(name, "sprite")) return split > 0 && SetPicture(tag[split..]);
        if (!Is(name, "b") || split >= 0) return false;
        _bold++;
        Look = Look with { IsBold = true };
        return true;
    }

    bool Close(ReadOnlySpan<char> name)
    {
        if (Is(name, "color"))
        {
            if (_colorDepth > 0) _colorDepth--;
            // Only the colour comes from the stored look, so a size or alpha set since then stays.
            // With ten colours open, one closing tag leaves depth 9 and returns to the eighth
            // colour, the deepest one stored.
            Look = Look with { Color = _colorDepth == 0 ? null : _colors[Math.Min(_colorDepth, Deepest) - 1].Color };
        }
        else if (Is(name, "size"))
        {
            if (_sizeDepth > 0) _sizeDepth--;
            Look = Look with { Scale = _sizeDepth == 0 ? 1 : _sizes[Math.Min(_sizeDepth, Deepest) - 1].Scale };
        }
        else if (Is(name, "b"))
        {
            if (_bold > 0) _bold--;
            Look = Look with { IsBold = _bold > 0 };
        }
        else
        {
            return false;
        }
        return true;
    }

    bool SetColor(ReadOnlySpan<char> value)
    {
        if (!value.StartsWith('#') || !Color.TryHex(value, out var color)) return false;
        if (settings.Colors.TryGetValue(color, out var shown)) color = shown;
        Look = Look with { Color = color };
        // The depth also counts levels too deep to store, so that closing tags still pair up.
        if (_colorDepth++ < Deepest) _colors[_colorDepth - 1] = Look;
        return true;
    }

    bool SetSize(ReadOnlySpan<char> value)
    {
        var isShare = value.EndsWith('%');
        if (isShare) value = value[..^1];
        if (!float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) || number < 0) return false;
        // Both forms become a share of the label's size, not of an enclosing tag's: at size 32,
        // "50%" gives 0.5 and "48" gives 1.5.
        Look = Look with { Scale = isShare ? number / 100 : number / size };
        if (_sizeDepth++ < Deepest) _sizes[_sizeDepth - 1] = Look;
        return true;
    }

    bool SetAlpha(ReadOnlySpan<char> value)
    {
        if (!value.StartsWith('#') || !byte.TryParse(value[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var alpha))
            return false;
        // "#80" gives 128 / 255, about 0.5. Alpha has no closing tag, so it holds until the next
        // alpha tag.
        Look = Look with { Alpha = alpha / 255f };
        return true;
    }

    /// <summary>Reads the rest of a picture's tag: "=6", "=coin", or words such as <c>name="coin" tint=1</c>.</summary>
    bool SetPicture(ReadOnlySpan<char> rest)
    {
        ReadOnlySpan<char> name = default;
        IsTinted = false;
        if (rest[0] == '=')
        {
            var end = rest.IndexOf(' ');
            name = Unquoted(end < 0 ? rest[1..] : rest[1..end]);
            rest = end < 0 ? default : rest[end..];
        }
        foreach (var part in rest.Split(' '))
        {
            var word = rest[part];
            var split = word.IndexOf('=');
            if (split < 0) continue;
            var value = Unquoted(word[(split + 1)..]);
            if (Is(word[..split], "name") || Is(word[..split], "index")) name = value;
            else if (Is(word[..split], "tint")) IsTinted = value is not "0";
        }
        // A name that is not found leaves Picture null, yet the tag counts as read and vanishes
        // from the text.
        Picture = settings.Picture(name);
        return true;
    }

    static bool Is(ReadOnlySpan<char> name, string known) => name.Equals(known, StringComparison.OrdinalIgnoreCase);

    static ReadOnlySpan<char> Unquoted(ReadOnlySpan<char> value) => value.Trim().Trim('"');

    /// <summary>
    /// Lies inside the Markup itself, so nesting allocates nothing on the heap.
    /// </summary>
    [System.Runtime.CompilerServices.InlineArray(Deepest)]
    struct Depths
    {
        Look _first;
    }
}
