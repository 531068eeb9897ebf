/*
 * Pins down how the JSON tree behaves: placeholders for missing members, order, removal, sharing
 * of nodes, conversion of texts, writing and path lookup. A missing member yields a placeholder
 * that joins the tree only when it is written to or read as a type, and many expectations here
 * follow from that. Most tests compare the whole written text, which also reveals members created
 * by accident. Cultures and very deep nesting are tried as well, as both could break a plain
 * implementation.
 */
using System.Globalization;
using Spindrift.Core;

namespace Spindrift.Tests;

public sealed class JsonNodeTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Reading_what_is_missing_gives_a_default_and_creates_it()
    {
        var o = new JSONClass();
        // Comparing with null and converting to a string leave the object empty. The typed reads
        // below do not: each adds its default to the tree.
        Assert.True(o["a"] == null);
        Assert.Null((string?)o["a"]);
        Assert.Equal("{}", o.ToString());
        Assert.Equal(0, o["a"].AsInt);
        Assert.Equal("", o["b"].Value);
        Assert.Equal(default, o["c"].AsDateTime);
        Assert.Empty(o["d"].AsArray!);
        Assert.Equal("{\"a\":0, \"b\":\"\", \"c\":\"\", \"d\":[  ]}", o.ToString());
    }

    [Fact]
    public void Writing_creates_everything_on_the_way()
    {
        var o = new JSONClass();
        o["a"]["b"]["c"].AsBool = true;
        o["list"].Add("x");
        // An index past the end appends, and so does a text key on a list; the result has three
        // elements and no gaps.
        o["list"][7].AsFloat = 1.5f;
        o["list"]["key"].AsLong = 5_000_000_000;
        Assert.Equal("{\"a\":{\"b\":{\"c\":true}}, \"list\":[ \"x\", 1.5, 5000000000 ]}", o.ToString());
    }

    [Fact]
    public void A_placeholder_is_filled_once()
    {
        var o = new JSONClass();
        var a = o["a"];
        // Fills the placeholder held in `a`, which from then on reads through to the new object.
        // It cannot be filled again, so both later writes throw, and the reads of `y` and `z`
        // leave no trace in the text.
        a["x"].AsInt = 1;
        Assert.Equal((1, 0, 0), (a["x"].AsInt, a["y"].AsInt, a["z"]["z"].AsInt));
        Assert.Throws<InvalidOperationException>(() => a["y"].AsInt = 2);
        Assert.Throws<InvalidOperationException>(() => a.AsInt = 2);
        Assert.Equal("{\"a\":{\"x\":1}}", o.ToString());
    }

    [Fact]
    public void Members_keep_their_order_and_fill_gaps()
    {
        var o = new JSONClass();
        for (var i = 0; i < 50; i++) o[$"k{i}"] = $"{i}";
        // Replacing a value keeps the member's place.
        o["k3"] = "new";
        o.Remove("k0");
        // With k0 gone, index 4 means k5, and afterwards k6 moves up to that index.
        o.Remove(4);
        Assert.Null(o.Remove("k0"));
        Assert.Equal((48, "k6"), (o.Count, o.NodeAt(4).Key));
        Assert.Equal("6", o[4].Value);
        Assert.True(o[48] is null);
        o["first"] = "1";
        o["second"] = "2";
        o["third"] = "3";
        // New members take the freed places, the latest first: "first" lands where k5 was,
        // "second" where k0 was, and "third" goes to the end.
        Assert.Equal(["second", "k1", "k2", "k3", "k4", "first", "k6"], o.getKeys.Take(7));
        Assert.Equal(("third", "new"), (o.getKeys.Last(), (string?)o["k3"]));
    }

    [Fact]
    public void Members_without_a_key_get_a_random_one()
    {
        var o = new JSONClass();
        o.Add("x");
        o.Add("", "y");
        o[""] = "z";
        // Three members show that the empty key passed to `Add` was replaced by a random one;
        // otherwise the indexer would have overwritten "y". Only the indexer stores under the
        // empty key itself.
        Assert.Equal(3, o.Count);
        Assert.True(Guid.TryParseExact(o.NodeAt(0).Key, "D", out _));
        Assert.Equal("z", o[""].Value);
    }

    [Fact]
    public void Trees_share_nodes()
    {
        JSONClass a = new() { ["n"] = "1", ["own"] = "a" }, b = new() { ["n"] = "2", ["other"] = "b" };
        a.include(b);
        // `include` has put b's own node into `a`, replacing the old "n", so a change made through
        // `b` shows in both.
        b["n"].Value = "3";
        Assert.Equal("{\"n\":\"3\", \"own\":\"a\", \"other\":\"b\"}", a.ToString());
        Assert.Equal("other", (string?)a.Remove(b["other"]));
        var list = new JSONArray { b, a };
        list.Remove((JSONNode)b);
        Assert.Same(a, Assert.Single(list));
    }

    /// <summary>
    /// Whatever does not fit the wanted type reads as zero, including overflow: 4000000000 is 0 as
    /// an int but fits a uint. Truth is "true" in any case, or a whole number other than zero that
    /// fits an int; 4.2 is therefore false.
    /// </summary>
    [Theory]
    [InlineData(" 42 ", 42, 42, 42, true)]
    [InlineData("-3", -3, 0, -3, true)]
    [InlineData("4.2", 0, 0, 4.2, false)]
    [InlineData("1e3", 0, 0, 1000, false)]
    [InlineData("4000000000", 0, 4000000000, 4000000000, false)]
    [InlineData("99999999999", 0, 0, 99999999999, false)]
    [InlineData("1,5", 0, 0, 0, false)]
    [InlineData("1e999", 0, 0, 0, false)]
    [InlineData("NaN", 0, 0, 0, false)]
    [InlineData("TRUE", 0, 0, 0, true)]
    [InlineData(" false ", 0, 0, 0, false)]
    [InlineData("yes", 0, 0, 0, false)]
    [InlineData("", 0, 0, 0, false)]
    public void A_text_is_read_as_what_is_asked_for(string text, int whole, uint positive, double number, bool truth)
    {
        // Only the empty text gives an empty list here and is wrapped directly. The others are
        // parsed in quotes, which keeps their blanks and stops "1,5" from splitting in two.
        var node = JSON.Parse($"[{text}]")!.Count == 0 ? new JSONData(text) : JSON.Parse($"[\"{text}\"]")![0];
        Assert.Equal((whole, positive, number, truth), (node.AsInt, node.AsUInt, node.AsDouble, node.AsBool));
        Assert.Equal((float)number, node.AsFloat);
    }

    [Fact]
    public void Numbers_and_dates_are_the_same_everywhere()
    {
        var before = CultureInfo.CurrentCulture;
        try
        {
            var date = new DateTime(2026, 4, 5, 6, 7, 8).AddMilliseconds(90);
            // These cultures differ in decimal sign, minus sign or calendar, yet the text must be
            // identical in all of them.
            foreach (var country in new[] { "en-US", "de-DE", "sv-SE", "ar-SA", "th-TH", "fa-IR" })
            {
                CultureInfo.CurrentCulture = new CultureInfo(country);
                var list = new JSONArray { new JSONData(-5), new JSONData(0.1f), new JSONData(1.2345678e7f) };
                list.Add(new JSONData(0.00001));
                list.Add(new JSONData(0.1 + 0.2));
                list[99].AsDateTime = date;
                // Floats keep seven significant digits, and 0.1 + 0.2 is rounded to 0.3. Index 99
                // simply appended the date.
                Assert.Equal("[ -5, 0.1, 1.234568E+07, 1E-05, 0.3, \"2026-04-05T06:07:08.09\" ]", list.ToString());
                var read = JSON.Parse(list.ToString())!;
                Assert.Equal((-5, 0.1f, date), (read[0].AsInt, read[1].AsFloat, read[5].AsDateTime));
                Assert.Equal(date.Date, new JSONData("2026-04-05").AsDateTime);
                // A date written in the current culture's own format must be readable too.
                Assert.Equal(date.Date.AddHours(6), new JSONData(date.Date.AddHours(6).ToString(CultureInfo.CurrentCulture)).AsDateTime);
            }
        }
        finally
        {
            // Restored even after a failure, so that later code on this thread does not inherit a
            // foreign culture.
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void Written_text_reads_back()
    {
        const string odd = "a\"b\\c\n\t\r\b\fé\u0001/'{}";
        var list = new JSONArray { null!, new JSONClass() };
        var o = new JSONClass { [odd] = odd, ["none"] = null!, ["empty"] = new JSONNode(), ["list"] = list };
        var text = o.ToString();
        Assert.StartsWith("{\"a\\\"b\\\\c\\n\\t\\r\\b\\fé\u0001/'{}\":\"a", text);
        Assert.EndsWith("\"none\":null, \"empty\":null, \"list\":[ null, {} ]}", text);
        Assert.Equal(odd, JSON.Parse(text)![odd].Value);
        Assert.Equal(odd, JSON.Parse(o.ToString("  "))![odd].Value);
        // The prefix starts each line but the first. A parsed 1 is written in quotes, unlike a
        // number set by type.
        Assert.Equal("{\n-   \"a\" : [ \n-      \"1\", \n-      {\n-      }\n-   ]\n-}", JSON.Parse("{a:[1,{}]}")!.ToString("-"));
    }

    [Fact]
    public void Deep_nesting_costs_no_stack()
    {
        static string Nested(int depth) =>
            string.Concat(Enumerable.Repeat("{\"a\":[ ", depth)) + string.Concat(Enumerable.Repeat(" ]}", depth));

        Assert.Equal(Nested(50_000), JSON.Parse(Nested(50_000))!.ToString());
        // At three spaces a level, the deepest of 10,000 levels would be indented by 30,000
        // spaces. The limit of 2,500,000 characters therefore holds only if indentation stops
        // growing.
        Assert.InRange(JSON.Parse(Nested(5_000))!.ToString("").Length, 1, 5_000 * 500);
    }

    [Fact]
    public void A_path_leads_to_a_member_or_nothing()
    {
        var root = JSON.Parse("{\"a\":{\"b\":\"x\",\"c\":[1]}}")!;
        Assert.Equal("x", (string?)JSON.parseJsonPath(root, "a.b"));
        Assert.Same(root, JSON.parseJsonPath(root, "."));
        Assert.Same(root, JSON.parseJsonPath(root, ""));
        // The empty part between the dots is looked up as a key and not skipped. Nor does a path
        // lead into a list: "0" is not found in `c`.
        Assert.True(JSON.parseJsonPath(root, "a..b") == null);
        Assert.True(JSON.parseJsonPath(root, "a.c.0") == null);
        Assert.Equal(["path is null or empty!", "cRoot has not  field!", "cRoot has not 0 field!"], _game.Log.Select(line => line.Text));
        // The fallback 7 is for missing members only. `a` exists but is no number, so it gives 0.
        Assert.Equal((7, 0, 7f), (root.GetInt("n", 7), root.GetInt("a", 7), root.GetFloat("n", 7)));
    }
}
