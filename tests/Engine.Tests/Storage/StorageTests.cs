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
            Preferences.Set("state", "{\"a\": \"\\ \r\n Ёж \ud83c\udfae \ud83c\"}");
            Preferences.Set("gone", 1);
            Preferences.Save();
            Preferences.Delete("gone");
        }
        using (TestGame.Start(devices))
        {
            Assert.Equal((7, 2f), (Preferences.GetInt("runs"), Preferences.GetFloat("speed")));
            Assert.Equal("{\"a\": \"\\ \r\n Ёж \ud83c\udfae \ud83c\"}", Preferences.GetText("state"));
            Assert.Equal(
                (5, 5f, "none"),
                (Preferences.GetInt("speed", 5), Preferences.GetFloat("runs", 5), Preferences.GetText("runs", "none")));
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
            game.Expect("The preferences cannot be read");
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
        CultureInfo.CurrentCulture = new CultureInfo("ru-RU");
        try
        {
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
        Assert.Equal(0.1f, save.speed);
        Assert.Null(RecordJson.Read<Save>("null"));
        Assert.Throws<FormatException>(() => RecordJson.Read<Save>(new string('[', 100_000)));
    }

    [Fact]
    public void Overwriting_touches_only_what_the_text_names()
    {
        var save = new Save { seed = 5, rows = [new Row()] };
        var mode = save.mode;
        RecordJson.Overwrite("""{"speed":4,"mode":{"id":1},"rows":[]}""", save);
        Assert.Equal((5, 4f, 1, 0), (save.seed, save.speed, mode.id, save.rows.Count));

        var component = new Teller { Told = ["kept"], Name = "old" };
        RecordJson.Overwrite("""{"Name":"new","Does":{}}""", component);
        Assert.Equal(("new", 1), (component.Name, component.Told.Count));
    }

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
        public long big = 9007199254740993;
        public bool isOn = true;
        public Kind kind = Kind.Two;
        public string? name;
        public int[]? ids;
        public List<Row> rows = [];
        public Row mode = new() { id = 9 };
        public Row? none = null;
        public Dictionary<string, int> table = [];
        public SceneObject? picture = new();
        public DateTime time = DateTime.MaxValue;
        [NotStored] public int cached = 1;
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
