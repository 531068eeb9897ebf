/*
 * Writes one JSON text with a fixed seed, so every figure and every launch reads the same
 * characters. It is built once, when the class is first used, and then shared.
 */
using System.Globalization;
using System.Text;

namespace Spindrift.Bench;

/// <summary>A document of a million characters like those that keep a player's progress: many small objects, texts and numbers.</summary>
static class PlayerDocument
{
    const int Length = 1_000_000;

    /// <summary>
    /// Must stay above Text, whose initializer uses it: static fields are set in the order they are
    /// written. The gift's quotes arrive in the JSON as escaped ones.
    /// </summary>
    static readonly string[] s_names =
        ["Coins", "Gems", "Energy", "Ring der Zeit", "Обычный уровень", "Daily \\\"gift\\\"", "A card with a longer name"];

    public static string Text { get; } = Write();

    static string Write()
    {
        var random = new Random(1);
        var text = new StringBuilder("{\"version\":3,\"items\":[");
        // The length is checked before each item, so the last one runs a little past the limit.
        for (var i = 0; text.Length < Length; i++)
        {
            if (i > 0) text.Append(',');
            text.Append(CultureInfo.InvariantCulture, $"{{\"id\":{i},\"name\":\"{s_names[random.Next(s_names.Length)]} {i}\",");
            // The random shift varies the number of digits: a shift of 10 gives 0 to 1023, the
            // greatest, 49, up to 15 digits.
            text.Append(CultureInfo.InvariantCulture, $"\"amount\":{random.NextInt64(1L << random.Next(50))},");
            text.Append(CultureInfo.InvariantCulture, $"\"rate\":{100 * random.NextDouble():F3},\"open\":{(i % 3 == 0 ? "true" : "false")},");
            text.Append(CultureInfo.InvariantCulture, $"\"changed\":\"2026-04-{10 + i % 20}T12:34:56\",");
            text.Append(CultureInfo.InvariantCulture, $"\"levels\":[{random.Next(9)},{random.Next(99)},{random.Next(999)}],");
            text.Append(CultureInfo.InvariantCulture, $"\"timer\":{{\"left\":{random.Next(99999)},\"kind\":\"restore\"}}}}");
        }
        return text.Append("]}").ToString();
    }
}
