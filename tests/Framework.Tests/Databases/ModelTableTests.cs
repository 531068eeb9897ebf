/*
 * Runs the model providers and their strategies against real tables: saving, loading and deleting
 * the economy, migrations, replacement by a newer package, and player data. Most tests ship a
 * database, create a provider through GEModulesFactory, which works on the player's copy, and
 * check the result both through Load and with plain SQL. Load and Save wrap the callbacks in
 * Answer, so each request must answer exactly once. Ship has to come before the first use of the
 * database, since later changes to the package count only with a higher version.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class ModelTableTests : DatabaseTest
{
    /// <summary>
    /// The id of resources has no type, so SQLite accepts texts and even NULL there, which the test
    /// with odd rows relies on.
    /// </summary>
    const string Economy = """
        CREATE TABLE modifications (id INTEGER PRIMARY KEY, name, model_name, field_name, model_id, field_value INT, field_delta INT);
        CREATE TABLE products (id INTEGER PRIMARY KEY, name, title, description, image);
        CREATE TABLE product_prices (id INTEGER PRIMARY KEY, product_id INT, currency, price TEXT);
        CREATE TABLE product_modifications (id INTEGER PRIMARY KEY, modification_id INT, product_id INT);
        CREATE TABLE product_ingame_prices (id INTEGER PRIMARY KEY, name, modification_id INT, product_id INT);
        CREATE TABLE resources (id PRIMARY KEY, name, max INT, increment_seconds INT, increment INT, incremental_max INT);
        """;

    static readonly TypesAndFilters s_resources = new([typeof(ResourceModel)]);

    /// <summary>
    /// Gives null when the load failed, which differs from a table without rows.
    /// </summary>
    ModelsByType? Load(AbstractModelProvider source, TypesAndFilters types) =>
        Answer<ModelProvider_ModelsLoadingEventArgs>(done => source.Load(types, done)).models;

    bool Save(AbstractModelProvider source, ModelsByType models) =>
        Answer<ModelProvider_ModelsSavingEventArgs>(done => source.Save(models, done)).IsSuccess;

    [Fact]
    public void The_economy_goes_into_its_tables_and_comes_back_the_same()
    {
        Ship(Economy);
        var source = GEModulesFactory.CreateModelSQLiteProvider(Name, null, version: 1);
        Assert.True(Save(source, SampleEconomy.Make()));
        // NULL shows as nothing between the bars: the first row has a delta of 5 and no value, the
        // second a value of 3600 and no delta.
        Assert.Equal("gold||5 4|3600|", Rows("SELECT model_id, field_value, field_delta FROM modifications"));
        var loaded = Load(source, new(GEModulesFactory.StartModelTypes))!;
        Assert.Equal(SampleEconomy.Told(SampleEconomy.Make()), SampleEconomy.Told(loaded));

        // Names a single modification, so the row with id 2 must survive the deletion.
        var first = new ModelsByType { [typeof(UDModification)] = new[] { loaded[typeof(UDModification)][0] } };
        Assert.True(Answer<ModelProvider_ModelsDeletingEventArgs>(done => source.Delete(first, done)).IsSuccess);
        Assert.Equal("2", Rows("SELECT id FROM modifications"));
    }

    [Fact]
    public void A_table_that_is_missing_fails_a_load_and_the_whole_of_a_save()
    {
        // One complaint comes from the save and one from the load.
        Game.Expect("no such table", times: 2);
        Ship(Economy + "DROP TABLE resources");
        var source = GEModulesFactory.CreateModelSQLiteProvider(Name, null, version: 1);
        Assert.False(Save(source, SampleEconomy.Make()));
        Assert.Null(Load(source, s_resources));
        // The table of products exists and could have been filled. It is empty because a save is
        // undone as a whole when one part fails.
        Assert.Equal("", Rows("SELECT * FROM products"));
    }

    [Fact]
    public void Odd_rows_cost_only_what_is_odd_about_them()
    {
        Ship(Economy + "INSERT INTO resources (id, name, max) VALUES ('abc', 'a', 'many'), ('def', 'b', 7), (NULL, 'c', 8)");
        var loaded = Load(GEModulesFactory.CreateModelSQLiteProvider(Name, null, version: 1), s_resources)!;
        // Text ids are replaced by numbers in order of appearance, "abc" by 1 and "def" by 2, and
        // a NULL id reads as 0. The word "many" gives a maximum of 0, and no row is lost.
        Assert.Equal(
            [(1, 0L), (2, 7L), (0, 8L)], loaded[typeof(ResourceModel)].Cast<ResourceModel>().Select(static r => (r.Id, r.DefaultMaxValue)));
    }

    [Fact]
    public void Migrations_run_before_the_first_load_and_a_newer_package_replaces_the_copy()
    {
        Ship(Economy);
        var source = GEModulesFactory.CreateModelSQLiteProvider(Name, new([new AddResource()]), version: 1);
        Assert.Single(Load(source, s_resources)![typeof(ResourceModel)]);
        // The second load must not run the migration again, as that would add another row.
        Assert.Single(Load(source, s_resources)![typeof(ResourceModel)]);
        // With version 1 the copy and its migrated row stay. Version 2 brings the package's file,
        // whose table is empty, and no migration is given this time to fill it.
        foreach (var (version, count) in new[] { (1, 1), (2, 0) })
        {
            Launch();
            source = GEModulesFactory.CreateModelSQLiteProvider(Name, null, version);
            Assert.Equal(count, Load(source, s_resources)![typeof(ResourceModel)].Count);
        }
    }

    [Fact]
    public void The_players_database_keeps_its_first_name_and_can_be_emptied()
    {
        Ship(Economy + "INSERT INTO resources (id) VALUES (1)");
        // The first launch settles the name under which the player's data is kept.
        new UserData_SQLite_StorageDriver().init(Name, 1, null);
        Launch();
        var driver = new UserData_SQLite_StorageDriver();
        driver.init("renamed.sqlite", 1, null);
        // Rows reads the file with the first name. That it has the shipped row, and is empty after
        // the driver clears its storage, shows that "renamed.sqlite" was not used instead.
        Assert.Equal("1", Rows("SELECT id FROM resources"));
        Assert.False(Answer<bool>(done =>
        {
            // The handler passes on the error flag, so false means success. It is attached before
            // the call in case the event comes at once.
            driver.clearStorageEventHandler += (_, e) => done(e.error);
            driver.clearStorage();
        }));
        Assert.Equal("", Rows("SELECT id FROM resources"));
    }

    [Fact]
    public void Models_are_kept_as_json_in_rows_and_made_by_their_factory()
    {
        Ship("CREATE TABLE things (id INTEGER PRIMARY KEY, data TEXT)");
        Services.Add(new ModelFactoryProvider()).AddFactory(typeof(ProductModel), new ProductModelFactory([]));
        // Products go as JSON into "things", and the remaining types are listed apart, so a save
        // of the whole economy works although no other table exists.
        var source = GEModulesFactory.CreatePartialSavingSQLiteProvider(
            Name, [typeof(ProductModel)], ["things"], shouldUpdate: false, null,
            new SQLiteDecoratorModelProviderStrategy { decoratedJsonStrategy = new GEModelJsonModelProviderStrategy() }, null, version: 1,
            [.. GEModulesFactory.StartModelTypes.Except([typeof(ProductModel)])], null);
        Assert.True(Save(source, SampleEconomy.Make()));
        var product = (ProductModel)Load(source, new([typeof(ProductModel)]))![typeof(ProductModel)][0]!;
        Assert.Equal(SampleEconomy.Title, product.title);
        // The behaviour is not part of what a plain JSON reading would have to restore, so its
        // type shows that the registered factory made the model.
        Assert.IsType<FilteredProductModificationBehaviour>(product.modificationsBehaviour);
    }

    /// <summary>
    /// Up to ten models are fetched by a query each. From eleven on, one query serves them all.
    /// </summary>
    [Theory]
    [InlineData(10, 10)]
    [InlineData(11, 1)]
    public void Player_data_comes_back_from_a_table_by_one_query_for_many_models(int count, int queries)
    {
        Db.ExecuteNonQuery("CREATE TABLE bags (name TEXT PRIMARY KEY, count INT, d_count INT, note TEXT, d_note INT)");
        var (strategy, table) = (new GEUserDataSQLiteModelProviderStrategy(), new SQLiteModelProviderStrategyInputData(Db, "bags"));
        var (written, read) = (Bag.Filled(count), Bag.Empty(count));
        Db.ExecuteNonQuery([.. strategy.PrepareModels(typeof(Bag), written, table, isDeletion: false)!.Cast<SqlStatement>()]);
        // Forgets the openings made while writing. Each query opens a connection, so the count
        // after the load is the number of queries.
        Device.Opened = 0;
        Assert.Equal(count, strategy.LoadModels(typeof(Bag), table, read.Select(static bag => bag.Model))!.Count);
        Assert.Equal(queries, Device.Opened);
        Assert.Equal(written.Select(static bag => bag.Told), read.Select(static bag => bag.Told));
    }

    /// <summary>
    /// A migration that takes effect every time it runs: the random id lets a repeated run add a
    /// row instead of failing on the key, so the number of rows tells how often it ran.
    /// </summary>
    sealed class AddResource : ConditionAction
    {
        public override bool CheckCondition() => true;

        public override bool StartAction()
        {
            // The statement runs in the background and the action is complete only in its
            // callback. The true returned below says no more than that it has started, so a load
            // must wait for the completion.
            Db.BeginExecuteNonQuery(
                "INSERT INTO resources VALUES (random(), 'a', 0, 0, 0, 0)", _ => OnActionComplete(ActionStatus.Success));
            return true;
        }
    }
}
