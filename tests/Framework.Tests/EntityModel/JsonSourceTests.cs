/*
 * Checks how models travel between JSON text and typed lists. A source joins a storage driver,
 * which gives or takes the text, with strategies that turn the part under each JSON path into
 * models of one class. The tests build sources from the factories or by hand and read them through
 * Load, which plays the game until the answer has come. Files live in memory, so the written text
 * can be inspected directly.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class JsonSourceTests : IDisposable
{
    const string FileName = "economy.json";

    static readonly TypesAndFilters s_economy = new(GEModulesFactory.StartModelTypes);

    readonly MemoryStorage _files = new();
    readonly TestGame _game;

    public JsonSourceTests() => _game = TestGame.Start(new Devices { Storage = _files });

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_economy_goes_into_arrays_and_comes_back_the_same_but_cannot_be_deleted(bool onWorkers)
    {
        // Both factories must pass the same checks, so the result may not depend on whether the
        // work is done on worker threads.
        var source = (onWorkers ? new GEModulesFactory() : new SimpleGEModulesFactory()).CreateJsonModelProvider(FileDriver());
        List<bool> heard = [];
        source.Save(SampleEconomy.Make(), answer => heard.Add(answer.IsSuccess));
        source.Delete(SampleEconomy.Make(), answer => heard.Add(answer.IsSuccess));
        // Load also plays the game, so the save and the deletion have answered by the time heard
        // is compared. That everything loads after the refused deletion shows that the file was
        // left alone.
        var loaded = Load(source, s_economy)!;
        Assert.Equal([true, false], heard);
        Assert.Equal(SampleEconomy.Told(SampleEconomy.Make()), SampleEconomy.Told(loaded));
        Assert.Equal(GEMStatus.Actual, ((GEModel)loaded[typeof(ProductModel)][0]!).status);
        Assert.Equal(GEModulesFactory.JsonPathes, StrictJson.ReadObject(_files[FileName])!.getKeys);
    }

    /// <summary>
    /// A null count means that the whole load failed. A null field is accepted, and an object in
    /// place of an array is reported but gives no resources. Cut text fails the load, and so does a
    /// modification that lacks either its model or its amount, even though the resources beside it
    /// are good.
    /// </summary>
    [Theory]
    [InlineData("""{ "resources": [{ "id": 1 }, { "id": 2, "max": null }] }""", 2, null)]
    [InlineData("""{ "resources": { "id": 1 } }""", 0, "json type validation has failed!")]
    [InlineData("""{ "resources": [{ "id": 1 }, { "id": 2""", null, "JSON.Parse() return null!")]
    [InlineData("""{ "resources": [{ "id": 1 }], "modifications": [{ "model_id": "gold" }] }""", null, null)]
    [InlineData("""{ "resources": [{ "id": 1 }], "modifications": [{ "field_delta": 1 }] }""", null, null)]
    public void What_is_not_there_loads_as_nothing_and_what_is_broken_fails_the_load(string text, int? resources, string? error)
    {
        if (error != null) _game.Expect(error, times: 1);
        var source = new GEModulesFactory().CreateJsonModelProvider(new StringModelProviderStorageDriver(text));
        Assert.Equal(resources, Load(source, s_economy)?[typeof(ResourceModel)].Count);
    }

    [Fact]
    public void A_strategy_that_throws_on_its_worker_ends_the_request_before_the_next_class()
    {
        // Both classes use the throwing strategy, yet each load reports the error once. So the
        // first failure ends the request, and two loads make two reports, not four.
        _game.Expect("planted", times: 2);
        Resources.Register("economy", """{ "a": [], "b": [] }""");
        var strategy = new AsyncModelProviderStrategyDecorator { decoratedStrategy = new Throwing() };
        var source = new BaseModelProvider(
            new TextAssetModelProviderStorageDriver { geModelFile = "economy" },
            new JsonModelProviderStrategyWrapper
            {
                startModelTypes = [typeof(Cell), typeof(GEModel)], startProviderStrategies = [strategy, strategy],
                startJsonPathes = ["a", "b"], startJsonIsArray = [true, true],
            });
        Assert.Null(Load(source, new(source.SupportedTypes)));
        // The second load shows that a failed request does not block the source for the next one.
        Assert.Null(Load(source, new(source.SupportedTypes)));
    }

    [Fact]
    public void Classes_share_the_objects_along_their_paths()
    {
        var source = new BaseModelProvider(FileDriver(), new JsonModelProviderStrategyWrapper
        {
            startModelTypes = [typeof(Cell), typeof(Rules)],
            startProviderStrategies = [new SimpleJsonGridObjectModelProviderStrategy(), new ReflectionJsonModelProviderStrategy()],
            startJsonPathes = ["board.cells", "board.rules"], startJsonIsArray = [true, false],
        });
        source.Save(
            new() { [typeof(Cell)] = new[] { new Cell { Id = 4 } }, [typeof(Rules)] = new[] { new Rules { Moves = 9 } } }, _ => { });
        var loaded = Load(source, new(source.SupportedTypes))!;
        // Blanks are removed so that the layout of the text does not matter. Hint is null and does
        // not appear in it.
        Assert.Equal("""{"board":{"cells":[{"id":4}],"rules":{"moves":9}}}""", _files[FileName].Replace(" ", "", StringComparison.Ordinal));
        Assert.Equal((4, new Rules { Moves = 9 }), (((Cell)loaded[typeof(Cell)][0]!).Id, loaded[typeof(Rules)][0]));

        var rules = StrictJson.ReadObject(_files[FileName])!["board"]["rules"];
        // The property is given by its C# name, and the field removed is the one its attribute
        // names, "moves".
        GEModel_Server_ModelProviderStrategyUtils.RemoveField(typeof(Rules), nameof(Rules.Moves), rules);
        Assert.Equal(0, rules.Count);
    }

    [Fact]
    public void Player_data_is_read_back_from_the_array_that_it_was_written_to()
    {
        var (strategy, array) = (new GEUserDataJsonModelProviderStrategy(), new JSONArray());
        // Three bags are written but two are read, so the third record finds no model. LoadModels
        // fills the bags that already hang on the given models, which is why read itself is
        // compared.
        var (written, read) = (Bag.Filled(3), Bag.Empty(2));
        strategy.PrepareModels(typeof(Bag), written, array, isDeletion: false);
        Assert.Equal(read, strategy.LoadModels(typeof(Bag), StrictJson.Read(array.ToString()), read.Select(static bag => bag.Model)));
        Assert.Equal(written.Take(2).Select(static bag => bag.Told), read.Select(static bag => bag.Told));
    }

    [Fact]
    public void A_direct_write_is_there_at_once_unless_the_progress_is_wiped()
    {
        var driver = FileDriver();
        driver.SaveData("kept");
        // Once the wipe has begun, a write is dropped silently. The game is never played here, so
        // "kept" must have been stored within the call.
        ProgressWipeGuard.Begin();
        driver.SaveData("dropped");
        Assert.Equal("kept", _files[FileName]);
    }

    static FileModelProviderStorageDriver FileDriver()
    {
        // With the packaged file skipped and absence allowed, the driver sees just what a test has
        // saved.
        var driver = new FileModelProviderStorageDriver(failOnAbsense: false, skipBundledFile: true);
        driver.init(FileName, -1, shouldUpdate: false);
        return driver;
    }

    /// <summary>
    /// Returns null when the load failed. Assert.Single also demands that the source answers
    /// exactly once.
    /// </summary>
    ModelsByType? Load(AbstractModelProvider source, TypesAndFilters types)
    {
        List<ModelsByType?> answers = [];
        source.Load(types, answer => answers.Add(answer.models));
        _game.Finish();
        return Assert.Single(answers);
    }

    sealed class Cell : BaseModel;

    /// <summary>
    /// A record, so that the loaded rules can be compared with a fresh object by value.
    /// </summary>
    sealed record Rules
    {
        [ModelField("moves")]
        public int Moves { get; set; }

        [ModelField("hint")]
        public string? Hint { get; set; }
    }

    sealed class Throwing : ReflectionJsonModelProviderStrategy
    {
        /// <summary>
        /// Throws while the argument is being checked, before any model is made.
        /// </summary>
        protected override bool ValidateArg(object? arg) => throw new InvalidOperationException("planted");
    }
}
