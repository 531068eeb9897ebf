/*
 * Pins down how GameParametersCollection reads JSON: which texts count as numbers or truth values,
 * when the caller's default is used, and how keys for a platform take precedence. Of parses a
 * piece of JSON into a collection, and the tests compare what the getters return. A running game
 * is needed around them because the platform comes from its machine, which one test changes after
 * the start.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class CollectionTests : IDisposable
{
    readonly PlainMachine _machine = new();
    readonly TestGame _game;

    public CollectionTests() => _game = TestGame.Start(new Devices { Machine = _machine });

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// GetInt and GetFloat fall back to 9 when the text is no number for them: "5.0" fails as an
    /// int but reads as the float 5, and a comma counts as a decimal point. GetBool is given true
    /// as its default, so a false in the last column was read from the value.
    /// </summary>
    [Theory]
    [InlineData("\" -7 \"", " -7 ", -7, -7f, true)]
    [InlineData("5.0", "5.0", 9, 5f, false)]
    [InlineData("\"2,5\"", "2,5", 9, 2.5f, false)]
    [InlineData("\"NaN\"", "NaN", 9, 9f, false)]
    [InlineData("\"True\"", "True", 9, 9f, true)]
    [InlineData("\"\"", "none", 9, 9f, false)]
    [InlineData("{\"a\":1}", "none", 9, 9f, false)]
    public void A_value_is_read_as_far_as_it_can_be(string json, string text, int whole, float number, bool truth)
    {
        var data = Of($$"""{"x":{{json}}}""");
        Assert.Equal((text, whole), (data.GetString("x", "none"), data.GetInt("x", 9)));
        Assert.Equal((number, truth), (data.GetFloat("x", 9), data.GetBool("x", true)));
    }

    [Fact]
    public void What_is_missing_gives_the_default_and_leaves_the_document_as_it_was()
    {
        var data = Of("""{"list":["a",""],"block":{"empty":"","word":"abc"}}""");
        var before = data.ToString();
        // A missing key, an index past either end, a key into a list and an index into an object
        // lead to one shared empty collection, which is why lookups can be chained without null
        // checks.
        foreach (var missing in new[] { data["no"]["more"], data["list"][2], data["list"][-1], data["list"]["key"], data["block"][0] })
        {
            Assert.Same(GameParametersCollection.empty, missing);
            Assert.Equal((0, 4, true, ""), (missing.Count, missing.AsInt(4), missing.GetBool("x", true), (string)missing));
            Assert.Empty(missing.GetKeys());
        }
        // An empty text found by index or by path is returned as it is, while the same text under
        // a single key gives the default, as the rows with "none" above show.
        Assert.Equal(("", "none"), (data["list"].GetString(1, "none"), data["list"].GetString(2, "none")));
        Assert.Equal(("", "none"), (data.GetString(["block", "empty"], "none"), data.GetString(["block", "word", "deeper"], "none")));
        // A value that exists but is no number gives 0 here and not the default 4, unlike GetInt
        // with a key.
        Assert.Equal(0, data["block"]["word"].AsInt(4));
        Assert.Equal(0, data.ToJson("no").Count);
        // ToJson hands out a copy, so changes to it must not reach the collection.
        data.ToJson("block")["word"].Value = "changed";
        data.ToJson()["list"].Add("more");
        Assert.Equal(before, data.ToString());
    }

    /// <summary>
    /// Linux has no key of its own here and gets the plain 3. On the iPhone "lives_ios" is chosen
    /// although "abc" is no number, so the result is the default -1 and not 3. On Windows the rule
    /// holds at each step of the path: "a_win" stands in for "a", and in it "name_win" for "name".
    /// </summary>
    [Theory]
    [InlineData(RuntimePlatform.Linux, 3, "plain")]
    [InlineData(RuntimePlatform.Android, 5, "plain")]
    [InlineData(RuntimePlatform.IPhone, -1, "plain")]
    [InlineData(RuntimePlatform.Windows, 3, "own")]
    public void The_key_of_the_platform_counts_first_even_when_it_cannot_be_read(RuntimePlatform platform, int lives, string name)
    {
        _machine.Platform = platform;
        var data = Of("""{"lives":3,"lives_android":5,"lives_ios":"abc","a":{"name":"plain"},"a_win":{"name":"no","name_win":"own"}}""");
        Assert.Equal((lives, name), (data.GetInt("lives", -1), data.GetString(["a", "name"], "")));
        data.SupportPlatformOverrides = false;
        Assert.Equal(3, data.GetInt("lives", -1));
    }

    [Fact]
    public void A_date_that_cannot_be_read_gives_the_default_one()
    {
        const string Default = "2020-01-02 03:04:05";
        var data = Of("""{"good":"2031-12-01 10:00:00","bad":"2031-13-01 10:00:00"}""");
        Assert.Equal(new DateTime(2031, 12, 1, 10, 0, 0), data.GetDateTime("good", Default));
        Assert.Equal(new DateTime(2020, 1, 2, 3, 4, 5), data.GetDateTime(["bad"], Default));
        // The default is a text that must itself be a date, and a bad one is only noticed when it
        // is needed.
        Assert.Throws<FormatException>(() => data.GetDateTime("missing", "soon"));
    }

    [Fact]
    public void A_link_is_read_from_a_list_or_an_object()
    {
        // The list gives the three parts by position and the object gives them by key. Both must
        // make the same pair.
        var links = JSON.Parse("""[["n","p","b"],{"s":"n","f":"p","b":"b"}]""")!;
        var expected = new PathAndBundleNamePair("n", "p", "b").ToString();
        Assert.Equal(expected, PathAndBundleNamePairExtensions.FromJson(links[0].AsArray!).ToString());
        Assert.Equal(expected, PathAndBundleNamePairExtensions.FromJson(links[1].AsObject!).ToString());
    }

    static GameParametersCollection Of(string json) => new(JSON.Parse(json));
}
