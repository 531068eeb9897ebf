/*
 * Checks how typed values enter and leave JSON: through `SetAs` and `As`, wrappers bound to a
 * field, list helpers, the object serializer and the binary form. Most tests write a value,
 * compare the exact text and read it back, so a change in spacing or number format fails here too.
 * Conversions that are not supported are checked by what they return and by the lines they leave
 * in the game's log. The last tests feed damaged or deeply nested data to the binary reader, which
 * may refuse it only with the expected exceptions.
 */
using Spindrift.Core;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class JsonConversionTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void What_is_set_by_type_reads_back_by_type()
    {
        object[] values =
        [
            12, 9999999999L, 1.5f, 0.1, true, "a\"b\\", new DateTime(2026, 4, 5, 6, 7, 8), new List<int> { 1, 2 }, new[] { 0.5f },
            new List<string> { "x\"", "2" }, new[] { new DateTime(2026, 1, 2) },
        ];
        var o = new JSONClass();
        // The runtime type picks the conversion. Numbers and truths come out bare, texts and dates
        // in quotes, also inside lists.
        for (var i = 0; i < values.Length; i++) o[$"{i}"].SetAs(values[i].GetType(), values[i]);
        Assert.Equal("{\"0\":12, \"1\":9999999999, \"2\":1.5, \"3\":0.1, \"4\":true, \"5\":\"a\\\"b\\\\\", \"6\":\"2026-04-05T06:07:08\", "
            + "\"7\":[ 1, 2 ], \"8\":[ 0.5 ], \"9\":[ \"x\\\"\", \"2\" ], \"10\":[ \"2026-01-02T00:00:00\" ]}", o.ToString());
        var read = JSON.Parse(o.ToString())!;
        for (var i = 0; i < values.Length; i++) Assert.Equal(values[i], read[$"{i}"].As(values[i].GetType()));
        Assert.Equal(values[7], JSON.Parse<IEnumerable<int>>(read, "7"));
        Assert.Empty(_game.Log);
    }

    [Fact]
    public void What_cannot_be_converted_is_named_and_gives_nothing()
    {
        var root = JSON.Parse("{\"list\":[1,x,3],\"lists\":[[1],[2]],\"none\":null}")!;
        // The bare word x is kept as a text and reads as 0 when an int is wanted, so one bad
        // element does not cost the whole list.
        Assert.Equal([1, 0, 3], (List<int>)root["list"].As(typeof(List<int>))!);
        Assert.Null(root["list"].As(typeof(List<long>)));
        Assert.Null(root["lists"].As(typeof(bool[])));
        var placeholder = root["new"];
        placeholder.SetAs(typeof(Version), new Version("1.2"));
        // A failed `SetAs` attaches nothing and does not use the placeholder up, so the int set
        // next still creates the member.
        Assert.False(root.ContainsKey("new"));
        placeholder.SetAs(typeof(int), 5);
        Assert.Equal(5, root["new"].AsInt);
        // A member that is null counts as missing here: the log says so and the call throws.
        Assert.Throws<ArgumentException>(() => JSON.Parse<int>(root, "none"));
        Assert.Equal(
            ["unknown casting type:List`1!", "unknown casting type:Boolean!", "JSONArray values are not Boolean!",
                "unknown casting type:Version!", "jsonNode has not none field!"],
            _game.Log.Select(line => line.Text));
        // Asking a whole object for a number, or setting a number on a list, throws instead of
        // being logged.
        Assert.Throws<NotImplementedException>(() => root.As(typeof(int)));
        Assert.Throws<NotImplementedException>(() => root["list"].SetAs(typeof(int), 1));
    }

    [Fact]
    public void New_types_are_asked_after_those_known_before()
    {
        JSONData.AddTypeCastingStrategy(typeof(Version), node => new Version(node.Value));
        // `object` would fit any value, yet the int below is still written as 5 and only the
        // Version as "<1.2>": a broad converter added later does not displace the known ones.
        // Adding int a second time throws.
        JSONLazyCreator.AddJsonConverter(typeof(object), value => new JSONData($"<{value}>"));
        Assert.Throws<ArgumentException>(() => JSONLazyCreator.AddJsonConverter(typeof(int), value => new JSONData(0)));
        var o = new JSONClass();
        o["version"].SetAs(typeof(Version), new Version("1.2"));
        o["int"].SetAs(typeof(int), 5);
        Assert.Equal("{\"version\":\"<1.2>\", \"int\":5}", o.ToString());
        Assert.Equal(new Version("1.2"), new JSONData("1.2").As(typeof(Version)));
    }

    [Fact]
    public void A_bound_value_is_written_like_a_field()
    {
        var o = new JSONClass();
        var changes = 0;
        var count = new JSONValueWrapper<int>(o, "n", node => node.AsInt, (node, value) => node.AsInt = value);
        ((IValueChangeble)count).ValueChangedEvent += () => changes++;
        Assert.Equal(0, count);
        // Reading the missing field has created it, with 0. Assigning 0 again raises no event; 5
        // raises the only one.
        Assert.True(o.ContainsKey("n"));
        count.Value = 0;
        count.Value = 5;
        Assert.Equal(("{\"n\":5}", 1), (o.ToString(), changes));
        // True from the comparer means the new value is dropped. Here 4 < 5 holds, so the value
        // stays 5 and no event follows.
        Assert.Same(count, count.SetComparator((before, now) => now < before));
        count.Value = 4;
        Assert.Equal((5, 1), (count.Value, changes));

        var text = new JSONValueWrapper<string?>(o, "t", node => node, (node, value) => changes++);
        text.Value = null;
        // The setter is called for null as well, which takes the count from 1 to 2.
        Assert.Equal(2, changes);
        // A wrapper built without a setter can be read but throws when assigned.
        Assert.Throws<InvalidOperationException>(() => new JSONValueWrapper<int>(o["n"], node => node.AsInt).Value = 6);
    }

    [Fact]
    public void Lists_become_arrays_of_texts_and_back()
    {
        // Numbers are written as quoted texts in this form. Reading back replaces what the list
        // held, so the 7 below disappears.
        Assert.Equal("[ \"1\", \"-2\" ]", new List<int> { 1, -2 }.ToJson().ToString());
        List<int> numbers = [7];
        numbers.FromJson(new List<int> { 1, -2 }.ToJson());
        Assert.Equal([1, -2], numbers);
        List<string> texts = ["old"];
        texts.FromJson(JSON.Parse("[\"a\\\"b\",[1]]")!.AsArray!);
        // A nested list does not fit a text element and is kept as its JSON text.
        Assert.Equal(["a\"b", "[ \"1\" ]"], texts);
    }

    /// <summary>
    /// Each field tries one rule at two decimals. `a` rounds to zero, `none` is null and `inner`
    /// has nothing left to write, so all three are omitted. The 0.001 in `list` becomes 0 instead,
    /// since dropping it would shift the elements after it. `_stored` is private but marked, while
    /// `_hidden` is not and stays out.
    /// </summary>
    class Record
    {
        public float a = 0.001f, b = 1.5f;
        public string text = "x\n", none = null!;
        public Inner inner = new();
        public float[] list = [2, 0.001f, -0.25f];
        public DayOfWeek day = DayOfWeek.Tuesday;
        [Stored] long _stored = 1L << 40;
        int _hidden = 3;

        public override string ToString() => $"{_stored}{_hidden}";
    }

    class Inner
    {
        public float small = -0.004f;
    }

    [Fact]
    public void An_object_is_written_without_what_says_nothing()
    {
        Assert.Equal(
            "{\"b\":1.5,\"text\":\"x\\n\",\"list\":[2,0,-0.25],\"day\":2,\"_stored\":1099511627776}",
            new JsonSerializer(2).ToJson(new Record()));
        // With no decimals the zeros of 100 must survive the trimming. A value that rounds to
        // zero, even from below, gives null.
        Assert.Equal("100", new JsonSerializer(0).FloatToString(100));
        Assert.Null(new JsonSerializer(3).FloatToString(-0.0004f));
    }

    [Fact]
    public void The_binary_form_keeps_every_text()
    {
        // Texts such as "007", "True" and 12345678901 come back quoted and letter for letter,
        // where a numeric or truth form would have altered or overflowed them. The null member is
        // left out, but the null in the list returns as the text "null", so the list keeps its
        // length.
        var root = JSON.Parse("{int:5,float:1.5,double:0.123456789,truth:true,True:True,long:12345678901,zero:007,é:[[],{}]}")!;
        root[""] = "no key";
        root["none"] = null!;
        ((JSONArray)root["é"]).Add(null!);
        var text = root.SaveToBase64();
        Assert.Equal(
            "{\"int\":5, \"float\":1.5, \"double\":0.123456789, \"truth\":true, \"True\":\"True\", "
            + "\"long\":\"12345678901\", \"zero\":\"007\", \"é\":[ [  ], {}, \"null\" ], \"\":\"no key\"}",
            JSONNode.LoadFromBase64(text).ToString());
        // Pins the exact bytes. A changed layout could still read its own output but would no
        // longer read data saved earlier.
        Assert.Equal("AgEAAAABbgQFAAAA", JSON.Parse("{n:5}")!.SaveToBase64());

        var folder = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
        try
        {
            var path = Path.Combine(folder, "deeper", "file");
            root.SaveToFile(path);
            // Saving over an existing file must work and leave no second file beside it. The first
            // save also had to create the missing folders.
            root.SaveToFile(path);
            Assert.Equal(text, JSONNode.LoadFromFile(path).SaveToBase64());
            Assert.Single(Directory.GetFiles(Path.GetDirectoryName(path)!));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    [Fact]
    public void Damaged_bytes_are_refused_without_harm()
    {
        Assert.EndsWith("9", Assert.Throws<FormatException>(() => JSONNode.LoadFromBase64("CQ==")).Message);
        // The 50,000 repeats are never closed, which the parser accepts, and give 100,000 levels.
        // The comparison uses the binary form in both directions.
        var deep = JSON.Parse(string.Concat(Enumerable.Repeat("{a:[", 50_000)))!;
        Assert.Equal(deep.SaveToBase64(), JSONNode.LoadFromBase64(deep.SaveToBase64()).SaveToBase64());

        var whole = Convert.FromBase64String(JSON.Parse("{\"a\":[1,2.5,true,\"text\",{\"b\":{}}],\"c\":\"long\"}")!.SaveToBase64());
        var random = new Random(1);
        var refused = 0;
        for (var i = 0; i < 5_000; i++)
        {
            // Cuts the data at a random length, possibly to nothing, then overwrites up to three
            // bytes. The fixed seed makes a failure repeatable.
            var bytes = whole[..random.Next(whole.Length + 1)];
            for (var j = 0; j < 3 && bytes.Length > 0; j++) bytes[random.Next(bytes.Length)] = (byte)random.Next(256);
            try
            {
                // Writing the tree out makes sure that what was accepted can also be used. Any
                // exception other than the two named below fails the test.
                JSONNode.LoadFromStream(new MemoryStream(bytes)).ToString();
            }
            catch (Exception e) when (e is FormatException or IOException)
            {
                refused++;
            }
        }
        // Keeps the test meaningful: at least 1,000 inputs must be refused and at least one
        // accepted.
        Assert.InRange(refused, 1_000, 4_999);
    }
}
