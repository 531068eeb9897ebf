/*
 * Damages one sample document in 30,000 random ways and parses each result. The parser may return
 * a tree or throw FormatException; anything else fails. A tree must also survive being written and
 * parsed again, and parsing must stay within a memory budget that grows only with the length of
 * the text.
 */
using System.Text;
using Spindrift.Core;

namespace Spindrift.Tests;

public class JsonDamageTests
{
    const int Documents = 30_000;

    /// <summary>How many bytes each character may cost at most, and each document.</summary>
    const int MostForCharacter = 200, MostForDocument = 20_000;

    const string Whole = """
        // A player
        {"id":12, "name":"Räuber \"Hotze\" \u00e9\n", "coins":-1.5e3, "open":true, "gone":null, /* lists */
        "levels":[1,2,[3,{"a":{}}],[]], key:word, "path":"a/b*c\\", "last":{"x":"","y":[{"z":0}]}}
        """;

    [Fact]
    public void A_damaged_text_is_read_or_refused()
    {
        var random = new Random(1);
        int read = 0, refused = 0;
        for (var i = 0; i < Documents; i++)
        {
            var text = Damage(random);
            var before = GC.GetAllocatedBytesForCurrentThread();
            try
            {
                var node = JSON.Parse(text);
                // For 300 characters the limit is 20,000 + 200 * 300 = 80,000 bytes.
                Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, MostForDocument + MostForCharacter * text.Length);
                read++;
                if (node is null) continue;
                var written = node.ToString();
                Assert.Equal(written, JSON.Parse(written)!.ToString());
            }
            catch (FormatException)
            {
                refused++;
            }
        }
        // Guards against damage so mild or so heavy that only one outcome is tested.
        Assert.True(read > Documents / 10 && refused > Documents / 10);
    }

    static string Damage(Random random)
    {
        const string signs = "{}[]:,\"\\/* \t\n\r\0nu0\u00a0\ud800";
        var text = new StringBuilder(Whole);
        for (var times = random.Next(1, 6); times > 0; times--)
        {
            var at = random.Next(text.Length);
            // The upper bound is a power of two up to 128, so short stretches are common and 127
            // is the longest, cut off at the end of the text.
            var length = Math.Min(random.Next(1, 1 << random.Next(8)), text.Length - at);
            switch (random.Next(5))
            {
                case 0: text[at] = signs[random.Next(signs.Length)]; break;
                case 1: text.Insert(at, signs[random.Next(signs.Length)]); break;
                case 2: text.Insert(random.Next(text.Length), text.ToString(at, length)); break;
                // Removes less than half at a time, so the text never becomes empty and a position
                // can always be drawn.
                case 3 when text.Length > 2 * length: text.Remove(at, length); break;
                // Repeats one of the four brackets, which can produce deep nesting.
                case 4: text.Insert(at, signs[random.Next(4)].ToString(), length); break;
            }
        }
        return text.ToString();
    }
}
