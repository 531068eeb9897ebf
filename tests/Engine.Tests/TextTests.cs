using System.Numerics;

namespace Spindrift.Tests;

public class TextTests
{
    static readonly TextStyle s_style = new("Typewriter", 20) { LineHeight = 1.2f };

    static Label InBox(TestGame game, string text, float width, float height = 100)
    {
        var label = new Label { Text = text, Style = s_style, Wraps = true };
        game.AddCanvas(new SceneObject("Label", Box.On(0, 0, width, height)) { label });
        return label;
    }

    /// <summary>The drawn letters of a label from left to right in each line, with their colours.</summary>
    static (string Letters, List<Vertex> Corners) Drawn(Label label)
    {
        var painter = new Painter();
        label.Game.View.Fill(painter);
        var letters = "";
        var corners = new List<Vertex>();
        // A letter or picture takes four corners, of which the first is kept. With this font the x
        // of the texture place is the character code. Spaces draw nothing and so are missing from
        // the result.
        for (var i = 0; i < painter.Vertices.Length; i += 4)
        {
            letters += painter.Vertices[i].Style == Ink.Picture ? '*' : (char)painter.Vertices[i].Texture.X;
            corners.Add(painter.Vertices[i]);
        }
        return (letters, corners);
    }

    [Theory]
    [InlineData("plain", "plain", 5)]
    [InlineData("<color=#FF0000>a</color>b", "ab", 2)]
    [InlineData("<COLOR=#FF0000>a", "a", 1)]
    [InlineData("a<SIZE=50%>bc</size>d", "abcd", 3)]
    [InlineData("<size=200%>a<size=50%>b</size>c", "abc", 4.5f)]
    [InlineData("1 < 2 <3 <x>", "1<2<3<x>", 12)]
    [InlineData("<sprite=6>5", "*5", 1 + 2 * 1.16f)]
    [InlineData("<sprite name=\"gem\" tint=1> 5", "*5", 2 + 2 * 1.16f)]
    [InlineData("<sprite=7>5", "5", 1)]
    [InlineData("\uFEFF1\u202F000\r", "1000", 5)]
    [InlineData("\U0001F600", "?", 1)]
    public void Tags_steer_the_look_and_everything_else_is_text(string text, string letters, float width)
    {
        using var game = TestGame.Start(Typewriter.Devices("coin", "gem"));
        TextSettings.Current.NumberedPictures[6] = Sheet.Current.Sprites["coin"];
        var label = InBox(game, text, 1000);

        Assert.Equal(letters, Drawn(label).Letters);
        // Width is counted in letters. In the row with 200% and 50% it is 2 + 0.5 + 2 = 4.5: the
        // inner size is a share of the label's own size, not of the outer tag, and closing it
        // returns to 200%. A picture is 1.16 times the size, here 23.2.
        Assert.Equal(width * 10, label.PreferredSize.X, 0.01f);
    }

    [Fact]
    public void Colours_written_inside_win_and_fade_with_the_label()
    {
        using var game = TestGame.Start(Typewriter.Devices());
        // Swaps a colour written in a tag for another, so the last letter, tagged red, is expected
        // in green.
        TextSettings.Current.Colors[Color.Hex("#FF0000")] = Color.Hex("#00FF00");
        var label = InBox(game, "a<color=#0000FF>b</color>c<alpha=#00>d<alpha=#FF><color=#FF0000>e", 1000);
        label.Color = new Color(1, 1, 0, 0.5f);

        var inks = Drawn(label).Corners.Select(c => c.Color);

        var (own, blue, green) = (new Color(1, 1, 0, 0.5f), new Color(0, 0, 1, 0.5f), new Color(0, 1, 0, 0.5f));
        // The label's alpha of 0.5 multiplies into the tagged colours too. The letter under alpha
        // 00 packs to plain 0, without any colour left.
        Assert.Equal([Ink.Pack(own), Ink.Pack(blue), Ink.Pack(own), 0, Ink.Pack(green)], inks);
    }

    [Theory]
    [InlineData("aa bb !", 50, "aa|bb\u00A0!")]
    [InlineData("aa bb cc", 50, "aa bb|cc")]
    [InlineData("aa bb  cc", 50, "aa bb|cc")]
    [InlineData("aa\r\n\r\nbb", 50, "aa||bb")]
    [InlineData("aa\n", 50, "aa|")]
    [InlineData("aaaaaaaa", 50, "aaaaa|aaa")]
    [InlineData("a-bb-cc", 50, "a-bb-|cc")]
    [InlineData("a b\u00A0c d", 30, "a|b\u00A0c|d")]
    [InlineData("aa bb cc dd", 80, "aa bb|cc dd")]
    [InlineData("aa bb cc d-e", 100, "aa bb|cc d-e")]
    [InlineData("aa bb ccccc ddd", 110, "aa bb|ccccc ddd")]
    [InlineData("aa bb ccccc dddddd", 110, "aa bb ccccc|dddddd")]
    public void Lines_break_between_words_and_only_then_inside_them(string text, float width, string lines)
    {
        using var game = TestGame.Start(Typewriter.Devices());
        var label = InBox(game, text, width);
        var expected = lines.Split('|');

        // Lines are evened out only where that costs no extra line and still fits. At 110, "aa
        // bb|ccccc ddd" is 5 and 9 letters wide, better than 11 and 3; with "dddddd" the second
        // line would need 12, so the break stays late.
        Assert.Equal(expected.Length, label.LineCount);
        Assert.Equal(expected.Length * 24, label.PreferredHeight(width), 0.01f);
        var places = Drawn(label).Corners.GroupBy(c => c.Place.Y).Select(g => g.Count());
        // Empty lines draw nothing and form no group, so they are dropped here and covered by
        // LineCount above.
        Assert.Equal(expected.Select(l => l.Count(c => c is not (' ' or '\u00A0'))).Where(n => n > 0), places);
    }

    [Theory]
    [InlineData(TextAlign.Centre, new[] { 6, 6, 6 })]
    [InlineData(TextAlign.Left, new[] { 8, 8, 2 })]
    public void Centred_lines_are_about_equal_and_a_longer_text_read_from_the_left_fills_its_box(TextAlign align, int[] letters)
    {
        using var game = TestGame.Start(Typewriter.Devices());
        var label = InBox(game, "aa bb cc dd ee ff gg hh ii", 110);
        label.Align = align;

        // Eleven letters fit on a line. Read from the left, the lines fill up with four words each
        // and leave one over; centred, the nine words split into three and three and three.
        Assert.Equal(letters, Drawn(label).Corners.GroupBy(c => c.Place.Y).Select(g => g.Count()));
    }

    [Theory]
    [InlineData("aaaaaaaa", false, "aaaa…")]
    [InlineData("aaaaa", false, "aaaaa")]
    [InlineData("aaa aaa", false, "aaa…")]
    [InlineData("aa aa bb bb cc", true, "aaaabbb…")]
    public void What_does_not_fit_ends_in_dots(string text, bool wraps, string shown)
    {
        using var game = TestGame.Start(Typewriter.Devices());
        // A height of 50 has room for two lines of 24. In the wrapped row the second line is cut
        // inside a word, to "bb b…", which is exactly five wide.
        var label = InBox(game, text, 50, height: 50);
        (label.Wraps, label.Shortens) = (wraps, true);

        Assert.Equal(shown, Drawn(label).Letters);
    }

    [Fact]
    public void A_text_shrinks_into_its_box_and_grows_back()
    {
        using var game = TestGame.Start(Typewriter.Devices());
        var label = InBox(game, "aaaaaaaaaa", 50);
        label.Wraps = false;
        label.SmallestSize = 4;

        // Ten letters in 50 leave 5 for each, which is size 10. The range lies below that, as the
        // search may stop slightly short but must not overflow the box.
        Assert.InRange(label.UsedSize, 9.5f, 10);
        label.Object.Box!.Size = new Vector2(75, 100);
        Assert.InRange(label.UsedSize, 14.5f, 15);
        label.Text = "aaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaa";
        // Nothing smaller than SmallestSize is used, even though the text then runs out of its
        // box.
        Assert.Equal(4, label.UsedSize);
        label.Text = "a";
        Assert.Equal(20, label.UsedSize);
    }

    [Theory]
    [InlineData(TextAlign.Centre, TextAnchor.Middle, 40, 43)]
    [InlineData(TextAlign.Left, TextAnchor.Top, 0, 80)]
    [InlineData(TextAlign.Right, TextAnchor.Bottom, 80, 4)]
    public void Text_stands_where_it_is_told(TextAlign align, TextAnchor anchor, float left, float baseline)
    {
        using var game = TestGame.Start(Typewriter.Devices());
        var label = InBox(game, "XX", 100);
        (label.Align, label.Anchor) = (align, anchor);
        // With the pivot at zero the bounds count from the lower left corner of the box.
        label.Object.Box!.Pivot = Vector2.Zero;

        Assert.Equal(left, label.Bounds.X, 0.01f);
        // The baseline is 4 above the bottom of a 24 high line, which gives 4 at the bottom and
        // 100 - 24 + 4 = 80 at the top. The middle centres the 14 high letters instead: (100 - 14)
        // / 2 = 43.
        Assert.Equal(baseline, label.Bounds.Y, 0.01f);
        Assert.Equal(new Vector2(20, 14), label.Bounds.Size, (a, b) => (a - b).Length() < 0.01f);
    }

    [Fact]
    public void Outlines_lie_below_all_faces_and_keep_their_width_at_any_size()
    {
        using var game = TestGame.Start(Typewriter.Devices());
        var label = InBox(game, "a<size=50%>b", 1000);
        label.Style = s_style with { Outline = 0.5f, Drop = 3 };

        var (letters, corners) = Drawn(label);

        // Three layers of the whole text: the drop, the outline, then the faces. Drawn letter by
        // letter, the outline of b could cover the face of a.
        Assert.Equal("ababab", letters);
        Assert.Equal(3, corners[2].Place.Y - corners[0].Place.Y, 0.001f);
        Assert.Equal(Ink.Glyph(0.5f - 0.5f / 20 / (2 * Typewriter.Reach)), corners[2].Style);
        // The b is half as large, so the same outline takes twice the share of its glyph; hence 10
        // in place of 20 in the divisor.
        Assert.Equal(Ink.Glyph(0.5f - 0.5f / 10 / (2 * Typewriter.Reach)), corners[3].Style);
        Assert.Equal(Ink.Glyph(), corners[4].Style);
    }

    [Fact]
    public void A_changing_number_makes_no_garbage()
    {
        using var game = TestGame.Start(Typewriter.Devices());
        var label = InBox(game, "", 1000);
        var texts = Enumerable.Range(0, 100).Select(i => $"<color=#FFDB00>{i * 7919}</color>").ToArray();
        var painter = new Painter();
        // A first run over the same texts lets buffers and caches grow, so that the measured run
        // shows only what each change costs.
        Count(texts, label, painter);

        Assert.Equal(0, Garbage.Of(() => Count(texts, label, painter)));
    }

    static void Count(string[] texts, Label label, Painter painter)
    {
        foreach (var text in texts)
        {
            label.Text = text;
            label.Game.View.Fill(painter);
        }
    }
}
