/*
 * Checks the text helpers: reading numbers, prices and versions, edit distance, escaping of forms,
 * hex, and the lent string builder. Nearly all of them are called directly with a table of inputs;
 * only the last test starts a game, since it reads the opened addresses from the game's machine.
 */
using System.Text;
using Spindrift.Core;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public class StringToolsTests
{
    /// <summary>
    /// Comma, point and the Arabic decimal sign all count as the decimal sign, so "1,234.5" has two
    /// of them and is no number.
    /// </summary>
    [Theory]
    [InlineData("1,5", true, 1.5f)]
    [InlineData("1\u066B5", true, 1.5f)]
    [InlineData(" -2.5e1 ", true, -25f)]
    [InlineData("1,234.5", false, 0f)]
    [InlineData("", false, 0f)]
    [InlineData(null, false, 0f)]
    public void Numbers_are_read_with_any_decimal_sign(string? text, bool isNumber, float number)
    {
        // The tuple is filled from left to right, so value is already set when it is read.
        Assert.Equal((isNumber, number), (StringTools.FloatTryParse(text, out var value), value));
        // Empty and missing text give 0 without an error, while other text that is no number
        // throws.
        if (isNumber || string.IsNullOrEmpty(text)) Assert.Equal(number, StringTools.FloatParse(text));
        else Assert.Throws<FormatException>(() => StringTools.FloatParse(text));
    }

    [Theory]
    [InlineData("US$ 1,99", true, 1.99f)]
    [InlineData("-", false, 0f)]
    [InlineData("free", false, 0f)]
    public void A_number_is_taken_out_of_a_price(string text, bool isFound, float number) =>
        Assert.Equal((isFound, number), (StringTools.TryExtractFloat(text, out var value), value));

    /// <summary>
    /// The version begins at the first digit and ends at the space, so "build 7" is left out, but a
    /// letter between digits stays, as in "12a3".
    /// </summary>
    [Theory]
    [InlineData("Version 1.20.3 build 7", "1.20.3")]
    [InlineData("v12a3", "12a3")]
    [InlineData("none", "")]
    [InlineData(null, "")]
    public void A_version_is_taken_out_of_a_text(string? text, string expected) =>
        Assert.Equal((expected != "", expected), (StringTools.TryExtractVersion(text, out var version), version));

    /// <summary>
    /// Missing text counts as empty, so "abc" is 3 away from it. From "flaw" to "lawn" one letter
    /// goes and one comes, which makes 2.
    /// </summary>
    [Theory]
    [InlineData("flaw", "lawn", 2)]
    [InlineData("same", "same", 0)]
    [InlineData(null, "abc", 3)]
    [InlineData("kitten", "sitting", 3)]
    public void The_distance_counts_changed_letters(string? s, string? t, int distance)
    {
        Assert.Equal(distance, StringTools.LevensteinDistance(s, t));
        Assert.Equal(distance, StringTools.LevensteinDistance(t, s));
    }

    [Fact]
    public void Forms_are_escaped_unless_raw_data_are_asked_for()
    {
        var form = new Dictionary<string, string> { ["data"] = "{\"a\": \"é&\"}", ["id"] = "a b~" };
        Assert.Equal(
            "data=%7B%22a%22%3A%20%22%C3%A9%26%22%7D&id=a%20b~",
            Encoding.UTF8.GetString(StringTools.EscapeAndSerialize(form, rawData: false)!));
        // Raw data means the bare value of "data", without its key, escapes or the other fields.
        Assert.Equal(form["data"], Encoding.UTF8.GetString(StringTools.EscapeAndSerialize(form, rawData: true)!));
        Assert.Null(StringTools.EscapeAndSerialize(null, rawData: true));
        // Each of the 10,000 signs is four bytes in UTF-8 and so twelve characters escaped; with a
        // and b that makes 120,002. The leading a shifts the surrogate pairs to odd places, where
        // cutting the text at an even length would split one.
        Assert.Equal(120_002, StringTools.Escape("a" + string.Concat(Enumerable.Repeat("\ud83c\udfae", 10_000)) + "b").Length);
        Assert.Equal("00AB0F", StringTools.ByteToHex([0, 0xAB, 0x0F]));
    }

    [Fact]
    public void A_lent_builder_comes_back_empty()
    {
        using var game = TestGame.Start();
        var builder = StaticStringBuilderFactory.GetBuilder().Append("text");
        StaticStringBuilderFactory.ReleaseBuilder(builder);
        Assert.Same(builder, StaticStringBuilderFactory.GetBuilder());
        Assert.Equal(0, builder.Length);
        URL.Open("https://example.com");
        Assert.Equal(["https://example.com"], ((PlainMachine)game.Game.Devices.Machine).Opened);
    }
}
