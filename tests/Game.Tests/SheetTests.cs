using System.Globalization;

namespace Spindrift.Tests;

public class SheetTests
{
    static readonly Sheet s_sheet = Read();

    /// <summary>Text files, and the signs that numbers and dates bring along in the languages of the game.</summary>
    [Fact]
    public void Every_face_has_all_letters_that_the_game_writes()
    {
        var texts = string.Concat(Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "texts")).Select(File.ReadAllText));
        var numbers = string.Concat(new[] { "en", "ru", "de", "fr", "pt" }.Select(l => (-1234567.8).ToString("N1", new CultureInfo(l))));
        var needed = (texts + numbers).Where(c => !char.IsControl(c)).ToHashSet();

        Assert.NotEmpty(s_sheet.Fonts);
        foreach (var font in s_sheet.Fonts.Values)
            Assert.Equal("", string.Concat(needed.Where(c => !font.Glyphs.ContainsKey(c))));
    }

    [Fact]
    public void A_sheet_that_is_missing_cut_or_changed_anywhere_is_told_in_a_line()
    {
        using var machine = new PlainMachine();
        var file = Path.Combine(machine.WritableFolder, SheetFile.Name);
        Assert.Contains("is missing", SheetFile.TryRead(file, new Sheet()));
        var whole = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, SheetFile.Name));
        byte[][] damaged = [[], whole[..^1], whole[..(whole.Length / 2)], Changed(3), Changed(500), Changed(whole.Length / 2), Changed(^1)];
        foreach (var bytes in damaged)
        {
            File.WriteAllBytes(file, bytes);
            Assert.Contains("is damaged", SheetFile.TryRead(file, new Sheet()));
        }
        File.WriteAllBytes(file, whole);
        Assert.Null(SheetFile.TryRead(file, new Sheet()));

        byte[] Changed(Index at)
        {
            byte[] bytes = [.. whole];
            bytes[at] ^= 0x55;
            return bytes;
        }
    }

    /// <summary>Across the stem of an I the distance must say where its edges are: text, outlines and measures all hang on it.</summary>
    [Fact]
    public void Glyphs_know_how_far_their_outline_is()
    {
        var font = s_sheet.Fonts["OpenSans_Condensed-ExtraBold"];
        var glyph = font.Glyphs['I'];
        float emPerPixel = glyph.Box.Width / glyph.Uv.Width / Sheet.Size, step = emPerPixel / (2 * font.Reach) * 255;
        int left = (int)(glyph.Uv.X * Sheet.Size), width = (int)(glyph.Uv.Width * Sheet.Size);
        var row = s_sheet.GlyphPixels!.Memory.Span.Slice((int)(glyph.Uv.Centre.Y * Sheet.Size) * Sheet.Size + left, width);

        Assert.InRange(row[0], 0, step);
        for (var i = 1; i < width / 2 - 1; i++) Assert.InRange(row[i] - row[i - 1], step - 1, step + 1);
        Assert.Equal(font.CapHeight, glyph.Box.Height - 2 * font.Reach, emPerPixel);
    }

    [Fact]
    public void A_text_shows_icons_of_the_sheet_and_of_features_side_by_side()
    {
        using var game = TestGame.Start(new Devices { Sheet = s_sheet });
        game.Add(new SceneObject("Texts", Box.Fill())
        {
            new Canvas(), Fonts.Body().Says("<sprite name=\"wifiOff\"> or <sprite name=\"coin\">").At(0, 0, 600, 100),
        });
        game.Step();
        var painter = new Painter();
        game.Game.View.Fill(painter);

        var own = s_sheet.Find("wifiOff")!.Texture!;
        Assert.Equal([own, null], painter.Calls.ToArray().Select(static call => call.Texture));
        Assert.Contains(own.Pixels, static value => value == 255);
    }

    static Sheet Read()
    {
        var sheet = new Sheet();
        SheetFile.Read(Path.Combine(AppContext.BaseDirectory, SheetFile.Name), sheet);
        return sheet;
    }
}
