/*
 * Tests the conversion helpers: models to and from typed JSON, casts between lists and maps,
 * properties carried through texts, and whole object graphs written to Base64 and read back. The
 * nested classes are samples, shaped so that a skipped field, a lost type or a wrong default shows
 * up in an assertion. Most round trips write a value, read it into a new object and compare the
 * two. The refusals matter as much, since a class that is not a model or is not marked has to end
 * in an exception.
 */
using System.Globalization;
using System.Runtime.Serialization;
using Spindrift.Core;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class ModelTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so a game is started before each
    /// case and Dispose ends it afterwards.
    /// </summary>
    readonly TestGame _game = TestGame.Start();

    public void Dispose() => _game.Dispose();

    class Level : BaseModel;

    sealed class LastLevel : Level;

    sealed class Service
    {
        public static bool IsMade;

        public Service() => IsMade = true;
    }

    [Fact]
    public void A_model_names_its_class_and_is_made_again()
    {
        var json = new LastLevel { Id = 7 }.ToJson(saveClassType: true);
        // The order of the keys is checked too: the class and its assembly come before the model's
        // own fields.
        Assert.Equal([BaseModel.CLASS_TYPE_FIELD_NAME, BaseModel.ASSEMBLY_NAME_FIELD, "id"], json.getKeys);
        Assert.Equal("{\"id\":7}", new LastLevel { Id = 7 }.ToJson(saveClassType: false).ToString());
        Assert.Equal(7, Assert.IsType<LastLevel>(BaseModel.FromTypedJson(json)).Id);
        // FromTypedJson takes the parsed document as well as its text, and both have to give the
        // same class and id.
        Assert.Equal(7, Assert.IsType<LastLevel>(BaseModel.FromTypedJson(json.ToString())).Id);
    }

    /// <summary>
    /// The four texts are an array, an object without a class, a class that does not exist, and one
    /// that exists but does not derive from BaseModel. All of them have to fail with the same
    /// FormatException.
    /// </summary>
    [Theory]
    [InlineData("[]")]
    [InlineData("{\"id\":1}")]
    [InlineData("{\"ClassType\":\"Nobody\"}")]
    [InlineData("{\"ClassType\":\"Spindrift.Tests.ModelTests+Service\"}")]
    public void Only_models_are_made_from_documents(string text)
    {
        Assert.Throws<FormatException>(() => BaseModel.FromTypedJson(text));
        Assert.False(Service.IsMade);
    }

    [Fact]
    public void Models_are_equal_by_class_and_numbered_on()
    {
        // Ids 1 and 2 differ and the models are still equal, because the class alone is compared.
        // A derived class is enough to make them unequal.
        Assert.Equal(new Level { Id = 1 }, new Level { Id = 2 });
        Assert.NotEqual(new Level(), new LastLevel());
        int NewId(params int[] ids) => BaseModel.GetNewModelId(ids.Select(id => new Level { Id = id }));
        // The new id is the highest one plus one, so 3, 9, 4 give 10. No models give 0, and -5, -2
        // give 0 as well rather than -1.
        Assert.Equal((10, 0, 0), (NewId(3, 9, 4), NewId(), NewId(-5, -2)));
    }

    [Fact]
    public void Lists_and_maps_change_their_types()
    {
        // Keys and values are paired by position. The second "a" does not replace the first, so 3
        // is dropped, and 4 is left over without a key.
        Assert.Equal(new() { ["a"] = 1, ["b"] = 2 }, TypeUtils.ToDictionary(["a", "b", "a"], new List<int> { 1, 2, 3, 4 }));
        // Cast keeps the length and puts null where an element does not fit, while CastTo below
        // drops such elements, so that only the 2 remains.
        Assert.Equal([null, "b"], TypeUtils.Cast<object, string>([1, "b"]));
        Assert.Equal([2], new object?[] { "a", null, 2 }.CastTo(typeof(int)));
        Assert.Equal(3, new object?[3].GetElementsHashCode());
        Assert.Null(new List<string>().LastOrDefaultElement());
        Assert.Contains(typeof(LastLevel), TypeUtils.GetAllDerivedTypes(typeof(BaseModel)));
    }

    [Serializable]
    sealed class Bonus
    {
        /// <summary>
        /// Starts with a text, so that a null that was written can be told from a field that was
        /// not restored.
        /// </summary>
        public string? Name = "default";
        public DateTime Until;
        public DayOfWeek Day;
        public decimal Price;
        public char Letter = 'x';
        public Bonus? Next;
        public List<Bonus?> Others = [];
        public List<int> Numbers = [];
        public Dictionary<string, long> Amounts = [];
        public string?[] Texts = [];
        public object? Anything;
        [NonSerialized] public int Hidden;
        /// <summary>
        /// Private, readonly and 1 by default: only a serializer that sets such fields brings
        /// another weight back.
        /// </summary>
        readonly float _weight = 1;

        public Bonus() { }

        public Bonus(float weight) => _weight = weight;

        public float Weight => _weight;
    }

    sealed class Row
    {
        [ModelField("whole")] public int Whole { get; set; }
        [ModelField("number")] public double Number { get; set; }
        [ModelField("truth")] public bool Truth { get; set; }
        [ModelField("text")] public string? Text { get; set; }
        [ModelField("date")] public DateTime Date { get; set; }
        [ModelField("bonus")] public Bonus? Bonus { get; set; }
        /// <summary>
        /// Repeats the field name "text". Together with the empty name and the property without a
        /// setter below, it is a marked property that must not get into the maps.
        /// </summary>
        [ModelField("text")] public string? Second { get; set; }
        [ModelField("")] public int Nameless { get; set; }
        [ModelField("fixed")] public int Fixed => 1;
        public int Unmarked { get; set; }
    }

    [Fact]
    public void Properties_go_through_texts_in_every_country()
    {
        _game.Expect("same key");
        var (types, setters, getters) = ReflectionHelper.GetModelPropertyInfo(typeof(Row));
        Assert.Equal(["whole", "number", "truth", "text", "date", "bonus"], types.Keys);
        // One entry for each of Second, Nameless and Fixed. Unmarked has no attribute and is
        // passed over silently.
        Assert.Equal(3, _game.Log.Count);
        var before = CultureInfo.CurrentCulture;
        try
        {
            // German writes 1.5 as "1,5" and orders dates differently, so writing and reading have
            // to agree under a culture other than English.
            CultureInfo.CurrentCulture = new CultureInfo("de-DE");
            var date = new DateTime(2026, 4, 5, 6, 7, 8, 9, DateTimeKind.Utc);
            var row = new Row { Whole = -3, Number = 1.5, Truth = true, Text = "ä", Date = date, Bonus = new() };
            var copy = new Row();
            // Fixed has no setter and is filtered out, because setting it would throw. The
            // properties left out of the maps take part here.
            foreach (var property in typeof(Row).GetProperties().Where(p => p.CanWrite))
                ReflectionHelper.SetPropertyValueFromString(copy, property, ReflectionHelper.GetPropertyValueAsString(row, property));
            // Bonus has no equality by value, so its copy would count as different. It is checked
            // by its Name instead.
            foreach (var field in types.Keys.Where(field => field != "bonus")) Assert.Equal(getters[field](row), getters[field](copy));
            Assert.Equal("default", copy.Bonus!.Name);
            Assert.Equal("True", ReflectionHelper.GetPropertyValueAsString(row, typeof(Row).GetProperty("Truth")!));
            // The value need not be a text: a long goes into the int property, and null turns a
            // date into the Unix epoch.
            ReflectionHelper.SetPropertyValueFromString(copy, typeof(Row).GetProperty("Whole")!, 5L);
            ReflectionHelper.SetPropertyValueFromString(copy, typeof(Row).GetProperty("Date")!, null);
            Assert.Equal((5, DateTime.UnixEpoch), (copy.Whole, copy.Date));
            Assert.Throws<FormatException>(() => ReflectionHelper.SetPropertyValueFromString(copy, typeof(Row).GetProperty("Whole")!, "x"));
        }
        finally
        {
            // The culture would otherwise stay German for whatever runs next in this context, even
            // after a failed assertion.
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void An_object_comes_back_with_all_that_it_holds()
    {
        var bonus = new Bonus(2.5f)
        {
            Name = null, Until = new DateTime(2026, 4, 5, 6, 7, 8, DateTimeKind.Local), Day = DayOfWeek.Friday, Price = 1.99m, Letter = 'ж',
            Numbers = [1, 2, 3], Amounts = new() { ["coins"] = 1L << 40 }, Texts = ["a", null, "a"], Anything = 5L, Hidden = 7,
        };
        // A cycle: the serializer has to refer to an object it has already met, or it would never
        // finish.
        bonus.Next = bonus;
        bonus.Others = [new Bonus { Anything = new List<double> { 0.5 } }, null, bonus];
        var copy = (Bonus)StreamSerializer.DeserializeFromBase64(StreamSerializer.Serialize(bonus))!;
        // Equality of DateTime looks at the ticks only, so Kind is compared separately. The 0
        // stands against Hidden, which was 7 but is marked NonSerialized.
        Assert.Equal((bonus.Name, bonus.Until, bonus.Until.Kind, bonus.Day, bonus.Price, bonus.Letter, bonus.Weight, 0),
            (copy.Name, copy.Until, copy.Until.Kind, copy.Day, copy.Price, copy.Letter, copy.Weight, copy.Hidden));
        Assert.Equal(bonus.Numbers, copy.Numbers);
        Assert.Equal(bonus.Amounts, copy.Amounts);
        Assert.Equal(bonus.Texts, copy.Texts);
        Assert.Equal(bonus.Anything, copy.Anything);
        Assert.Equal([0.5], (List<double>)copy.Others[0]!.Anything!);
        Assert.Null(copy.Others[1]);
        // Same rather than Equal: the references have to lead back to the copy itself, not to a
        // second copy of it.
        Assert.Same(copy, copy.Next);
        Assert.Same(copy, copy.Others[2]);
        // These values are the root of the stream themselves, without an object around them.
        foreach (var value in new object[] { "text", 5, 1.5f, true, new[] { 1, 2 }, new List<string> { "a" }, DayOfWeek.Monday })
            Assert.Equal(value, StreamSerializer.DeserializeFromBase64(StreamSerializer.Serialize(value)));
    }

    /// <summary>
    /// A record compares by value, which lets Assert.Equal match a prize with its copy.
    /// </summary>
    [Serializable]
    sealed record Prize(string Name, int Count);

    [Serializable]
    sealed class Prizes : List<Prize>;

    [Serializable]
    sealed record Wrapped<T>(T Value);

    [Fact]
    public void What_is_written_can_be_read_back()
    {
        var prize = new Prize("gems", 3);
        object[] values =
        [
            prize, new[] { prize, null }, new[] { "a", null, "a" }, new Prizes { prize }, new[] { DayOfWeek.Friday },
            new List<int[]> { new[] { 1 } }, new Dictionary<string, Prize[]> { ["a"] = [prize] }, KeyValuePair.Create("a", prize),
            1.5m, DateTime.UnixEpoch, TimeSpan.FromDays(1), 'x',
        ];
        Assert.All(values, value =>
        {
            // Each value goes through twice, once as the root and once in a field declared as
            // object, where the type has to be written along with the value.
            var inside = ((Bonus)Again(new Bonus { Anything = value })).Anything!;
            // Assert.Equal compares collections by their elements, so a list that came back as an
            // array would pass. The types are therefore compared first.
            Assert.Equal((value.GetType(), value.GetType()), (Again(value).GetType(), inside.GetType()));
            Assert.Equal(value, Again(value));
            Assert.Equal(value, inside);
        });

        static object Again(object value) => StreamSerializer.DeserializeFromBase64(StreamSerializer.Serialize(value))!;
    }

    [Fact]
    public void What_could_not_be_read_back_is_not_written()
    {
        // Each of these is refused when writing, so the failure comes before a save exists. The
        // limits are narrow: a List<int[]> passes above while an int[][] does not, and DayOfWeek
        // passes while HttpStatusCode does not.
        object[] values = [new Wrapped<int>(1), new Stack<int>(), System.Net.HttpStatusCode.OK, (nint)1, new[] { new[] { 1 } }];
        Assert.All(values, value => Assert.Throws<SerializationException>(() => StreamSerializer.Serialize(value)));
    }

    [Fact]
    public void Only_marked_classes_are_stored()
    {
        Assert.Throws<SerializationException>(() => StreamSerializer.Serialize(new Service()));
        // The list is empty, so it is the element type that gets it refused, not an element.
        Assert.Throws<SerializationException>(() => StreamSerializer.Serialize(new List<Service>()));
        // An object of System.IO.FileInfo without fields.
        var stranger = Convert.FromBase64String("AAEAAAD/////AQAAAAAAAAAEAQAAABJTeXN0ZW0uSU8uRmlsZUluZm8AAAAACw==");
        // Reading checks the class as well, and does not rely on the check made when writing.
        Assert.Throws<SerializationException>(() => StreamSerializer.DeserializeFromStream(new MemoryStream(stranger)));
        // As earlier versions of the game wrote a text.
        Assert.Equal("hello", StreamSerializer.DeserializeFromBase64("AAEAAAD/////AQAAAAAAAAAGAQAAAAVoZWxsbws="));
    }
}
