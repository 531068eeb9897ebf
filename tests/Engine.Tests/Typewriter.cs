using System.Numerics;

namespace Spindrift.Tests;

/// <summary>A made-up font: every letter is half as wide as high, so that sizes can be worked out in one's head.</summary>
static class Typewriter
{
    public const float Reach = 0.1f;

    public static Devices Devices(params string[] pictures)
    {
        var sheet = new Sheet();
        var font = new Font("Typewriter") { Ascent = 1, Descent = 0.2f, CapHeight = 0.7f, Reach = Reach };
        for (int c = '!'; c < 0x17F; c++)
            if (c != 0xA0) font.Glyphs[c] = Letter(c);
        font.Glyphs[' '] = new Glyph(default, default, 0.5f);
        font.Glyphs['…'] = Letter('…');
        sheet.Fonts[font.Name] = font;
        foreach (var name in pictures) sheet.Sprites[name] = new Sprite(null, new Rect(0.5f, 0.5f, 0.1f, 0.1f), new Vector2(64));
        return new Devices { Sheet = sheet };
    }

    /// <summary>Its place on the sheet tells which letter it is.</summary>
    static Glyph Letter(int code) => new(new Rect(code, 0, 1, 1), new Rect(0, 0, 0.5f, 0.7f).Grown(Reach), 0.5f);
}
