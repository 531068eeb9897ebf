/*
 * Checks how preferences and records turn into text and back. The preference tests run one game
 * after another on the same devices and compare what the later one reads; the record tests call
 * RecordJson directly on the small classes at the end. Those classes are chosen for their fields:
 * Save mixes stored, skipped, inherited and private ones, Odd holds values that are awkward to
 * write, and Holder wraps types that must be refused. Their field order and starting values appear
 * in the expected texts, so changing one means changing both.
 */
using System.Globalization;
using System.Numerics;

namespace Spindrift.Tests;

public class StorageTests
{
    [Fact]
    public void Preferences_outlive_the_game()
    {
        var devices = new Devices();
        using (TestGame.Start(devices))
        {
            Preferences.Set("runs", 7);
            Preferences.Set("speed", 2f);
            // Ends in half of a surrogate pair, which UTF-8 cannot encode, so it survives only if
            // it is written as an escape.
            Preferences.Set("state", "{\"a\": \"\\ \r\n Ёж \ud83c\udfae \ud83c\"}");
            Preferences.Set("lost", float.NaN);
            Preferences.Set("word", "\"NaN\" Infinity");
            Preferences.Set("gone", 1);
            Preferences.Save();
            // Comes after the explicit save, so only the save at the end of the game can carry the
            // deletion to the next one.
            Preferences.Delete("gone");
        }
        using (TestGame.Start(devices))
        {
            Assert.Equal((7, 2f), (Preferences.GetInt("runs"), Preferences.GetFloat("speed")));
            Assert.Equal("{\"a\": \"\\ \r\n Ёж \ud83c\udfae \ud83c\"}", Preferences.GetText("state"));
            // A number is handed out only as the type it was stored as. The float 2 must therefore
            // stay distinct from an int in the file, and GetInt returns its fallback, 5.
            Assert.Equal(
                (5, 5f, "none"),
                (Preferences.GetInt("speed", 5), Preferences.GetFloat("runs", 5), Preferences.GetText("runs", "none")));
            Assert.Equal((float.NaN, "\"NaN\" Infinity"), (Preferences.GetFloat("lost"), Preferences.GetText("word")));
            Assert.False(Preferences.Has("gone"));
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"runs\":7")]
    [InlineData("{\"runs\":{}}")]
    [InlineData("{\"runs\":7} and more")]
    public void An_unreadable_file_is_set_aside_and_fresh_preferences_begun(string text)
    {
        var storage = new MemoryStorage { [Preferences.FileName] = text };
        var log = new QuietLog();
        for (var launch = 0; launch < 2; launch++)
        {
            using var game = TestGame.Start(new Devices { Storage = storage, Log = log });
            if (launch == 0) game.Expect("preferences.json is damaged");
            // The counter reads 0 in the first launch and 1 in the second, which shows that the
            // fresh preferences are saved under the usual name again.
            Assert.Equal(launch, Preferences.GetInt("launches"));
            Preferences.Set("launches", launch + 1);
        }
        Assert.Single(log.Lines);
        Assert.Equal(text, storage[Preferences.FileName + ".broken1"]);
    }

    [Fact]
    public void A_record_is_written_field_by_field()
    {
        var culture = CultureInfo.CurrentCulture;
        // Russian writes a decimal comma, so 0.1 would become 0,1 and break the JSON if the writer
        // followed the current culture.
        CultureInfo.CurrentCulture = new CultureInfo("ru-RU");
        try
        {
            // The inherited seed comes first, then the fields in the order of their declaration. A
            // null text becomes "" and a null array [], while a null Row stays null. The
            // properties, picture, table, cached and _hidden are absent.
            Assert.Equal(
                """{"seed":-2147483648,"speed":0.1,"whole":2.0,"big":9007199254740993,"isOn":true,"kind":2,"name":"","ids":[]"""
                + ""","rows":[{"id":1,"at":{"x":1.5,"y":-2.0}},{"id":2,"at":{"x":0.0,"y":0.0}}],"mode":{"id":9,"at":{"x":0.0,"y":0.0}}"""
                + ""","none":null,"_kept":3}""",
                RecordJson.Write(new Save { rows = [new Row { id = 1, at = new(1.5f, -2) }, new Row { id = 2 }] }));
        }
        finally
        {
            CultureInfo.CurrentCulture = culture;
        }
        Assert.Equal(
            "{\n    \"id\": 1,\n    \"at\": {\n        \"x\": 0.0,\n        \"y\": 0.0\n    }\n}",
            RecordJson.Write(new Row { id = 1 }, indented: true));
    }

    /// <summary>What a text makes of a fresh record whose speed is 0.1 and whose mode has the id 9.</summary>
    [Theory]
    [InlineData("{}", 0.1f, "", 9, 0)]
    [InlineData("""{ "mode" : {"at":{"y":1}}, "unknown":[{"a":[1,"]"]}], "speed":3 , "name":"\u0041\n" }""", 3f, "A\n", 9, 0)]
    [InlineData("""{"speed":"2.5","name":5,"mode":{"id":"4"},"ids":["1",2]}""", 2.5f, "5", 4, 2)]
    [InlineData("""{"speed":[],"name":null,"mode":null,"ids":{}}""", 0.1f, "", 9, 0)]
    [InlineData("""{"speed":NaN,"mode":{"id":99999999999}}""", float.NaN, "", int.MaxValue, 0)]
    public void A_record_takes_what_a_text_knows_of_it(string text, float speed, string name, int mode, int ids)
    {
        // A value that does not fit leaves the field as it was, such as [] for speed. Numbers and
        // texts convert into each other, and 99999999999 is clamped to int.MaxValue. A mode
        // without an id keeps its 9, since the nested record is filled in and not replaced.
        var save = RecordJson.Read<Save>(text)!;
        Assert.Equal((speed, name, mode, ids), (save.speed, save.name ?? "", save.mode.id, save.ids?.Length ?? 0));
    }

    [Fact]
    public void What_was_written_reads_back_equal()
    {
        var dice = new Random(1);
        var save = new Save { ids = [1, 2], name = "\"\\\u0001" };
        for (var i = 0; i < 200; i++)
            save.rows.Add(new Row { id = dice.Next(), at = new(BitConverter.Int32BitsToSingle(dice.Next()), dice.NextSingle()) });
        var read = RecordJson.Read<Save>(RecordJson.Write(save, indented: true))!;
        Assert.Equal(save.rows.Select(r => (r.id, r.at.X, r.at.Y)), read.rows.Select(r => (r.id, r.at.X, r.at.Y)));
        Assert.Equal((save.name, save.big), (read.name, read.big));
        Assert.Equal(save.ids, read.ids);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"speed\":1")]
    [InlineData("{\"speed\":1,}")]
    [InlineData("{\"speed\" 1}")]
    [InlineData("{\"speed\":1} x")]
    [InlineData("{\"speed\":1,\"name\":\"\\")]
    [InlineData("{\"speed\":1,\"name\":tru}")]
    public void A_broken_text_throws_and_changes_nothing(string text)
    {
        Assert.Throws<FormatException>(() => RecordJson.Read<Save>(text));
        var save = new Save();
        Assert.Throws<FormatException>(() => RecordJson.Overwrite(text, save));
        // Most of the texts begin with a valid speed of 1, so the whole text has to be checked
        // before the first field is set.
        Assert.Equal(0.1f, save.speed);
        Assert.Null(RecordJson.Read<Save>("null"));
        // Deep nesting must end in a FormatException. A reader that recursed without limit would
        // overflow the stack, which .NET cannot catch and which would end the test run.
        Assert.Throws<FormatException>(() => RecordJson.Read<Save>(new string('[', 100_000)));
    }

    [Fact]
    public void Overwriting_touches_only_what_the_text_names()
    {
        var save = new Save { seed = 5, rows = [new Row()] };
        var mode = save.mode;
        RecordJson.Overwrite("""{"speed":4,"mode":{"id":1},"rows":[]}""", save);
        // mode was taken before the call, so seeing the 1 through it proves that the same object
        // was filled in. Code that holds a reference to a nested record stays valid.
        Assert.Equal((5, 4f, 1, 0), (save.seed, save.speed, mode.id, save.rows.Count));

        var component = new Teller { Told = ["kept"], Name = "old" };
        // Told is not named and keeps its entry. Does is named, but it is marked NotStored and is
        // passed over.
        RecordJson.Overwrite("""{"Name":"new","Does":{}}""", component);
        Assert.Equal(("new", 1), (component.Name, component.Told.Count));
    }

    [Fact]
    public void Odd_values_keep_their_written_form()
    {
        var odd = new Odd
        {
            numbers = [2, 1e20f, float.NaN, float.NegativeInfinity], texts = ["<a&b>\"", "Ёж\u007f\u2028\ud83c\udfae\ud83c\u001f\n"],
            slots = [null, new Row()], exact = 2,
        };
        var text = RecordJson.Write(odd, indented: true);
        Assert.StartsWith(
            "{\n    \"numbers\": [\n        2.0,\n        1E+20,\n        NaN,\n        -Infinity\n    ],\n    \"texts\": [\n"
            + "        \"<a&b>\\\"\",\n        \"Ёж\u007f\u2028\ud83c\udfae\\ud83c\\u001f\\n\"\n    ],\n    \"exact\": 2,\n"
            + "    \"none\": [],\n    \"slots\": [\n        null,\n        {\n",
            text, StringComparison.Ordinal);
        // Compares texts rather than values, which covers NaN and the lone surrogate in one step.
        Assert.Equal(text, RecordJson.Write(RecordJson.Read<Odd>(text)!, indented: true));
        // A null is accepted in slots, declared as Row?[], but refused in rows, declared as
        // List<Row>.
        Assert.Throws<InvalidOperationException>(() => RecordJson.Write(new Save { rows = [null!] }));
    }

    [Theory]
    [InlineData(typeof(Holder<DateTime>))]
    [InlineData(typeof(Holder<int?>))]
    [InlineData(typeof(Holder<HashSet<int>>))]
    [InlineData(typeof(Holder<Dictionary<string, int>>))]
    [InlineData(typeof(Holder<List<Holder<TimeSpan>>>))]
    [InlineData(typeof(Holder<Positional[]>))]
    [InlineData(typeof(ReadOnly))]
    public void A_record_that_would_lose_a_field_is_refused(Type type)
    {
        // The refusal rests on the declared type and not on the value: held is null in several of
        // these rows. The message names the field, also when the trouble lies deeper, as with the
        // TimeSpan.
        Assert.Contains(".held", Assert.Throws<NotSupportedException>(() => RecordJson.Write(Activator.CreateInstance(type)!)).Message);
        Assert.Throws<NotSupportedException>(() => RecordJson.Read("{}", type));
    }

    [Theory]
    [InlineData("""{"seed":1,"rows":[{"id":1},null]}""")]
    [InlineData("""{"seed":1,"rows":[5]}""")]
    [InlineData("""{"seed":1,"rows":[""")]
    [InlineData("[]")]
    public void A_damaged_record_is_kept_aside_begun_anew_and_told_once(string damaged)
    {
        var devices = new Devices();
        using (TestGame.Start(devices)) Preferences.Set("save", damaged);
        var told = new List<string>();
        for (var launch = 0; launch < 3; launch++)
        {
            using var game = TestGame.Start(devices);
            if (launch == 0) game.Expect("save is damaged", times: 1);
            Saving.Trouble += trouble => told.Add(trouble.Name);
            var saved = new Saved<Save>("save");
            // A seed of 1 would mean that part of the damaged text was taken over. The row count
            // is 0, 0 and 1 over the launches, because the first launch adds its row without
            // storing it.
            Assert.Equal((int.MinValue, launch / 2), (saved.Data.seed, saved.Data.rows.Count));
            saved.Data.rows.Add(new Row());
            if (launch > 0) saved.Store();
            game.Step();
            Assert.Equal(damaged, Preferences.GetText("save.broken1"));
        }
        Assert.Equal(["save"], told);
    }

    sealed class Odd
    {
        public float[] numbers = [];
        public List<string> texts = [];
        public double exact;
        public int[] none = [];
        public Row?[] slots = [];
    }

    sealed class Holder<T>
    {
        public T? held = default;
    }

    sealed class ReadOnly
    {
        public readonly List<int> held = [];
    }

    /// <summary>
    /// Has a property and no public field, so a writer that goes by fields would lose the Id
    /// without a word.
    /// </summary>
    readonly record struct Positional(int Id);

    enum Kind
    {
        Two = 2,
    }

    class Base
    {
        public int seed = int.MinValue;
    }

    sealed class Save : Base
    {
        public float speed = 0.1f, whole = 2;
        /// <summary>
        /// This is 2 to the power of 53, plus 1, which a double cannot hold, so it comes back
        /// changed if a number passes through one.
        /// </summary>
        public long big = 9007199254740993;
        public bool isOn = true;
        public Kind kind = Kind.Two;
        public string? name;
        public int[]? ids;
        public List<Row> rows = [];
        public Row mode = new() { id = 9 };
        public Row? none = null;
        [NotStored] public Dictionary<string, int> table = [];
        /// <summary>
        /// Left out of the text without an attribute, unlike the types in Holder, which are
        /// refused.
        /// </summary>
        public SceneObject? picture = new();
        [NotStored] public int cached = 1;
        /// <summary>
        /// Private, and written only because of the attribute; _hidden beside it has none and stays
        /// out.
        /// </summary>
        [Stored] int _kept = 3;
        int _hidden = 4;

        public int Property { get; set; }

        public int Sum => _kept + _hidden;
    }

    sealed class Row
    {
        public int id;
        public Vector2 at;
    }
}
