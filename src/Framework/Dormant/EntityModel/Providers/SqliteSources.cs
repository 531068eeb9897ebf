/*
 * Builds model providers that load and save through SQLite, by joining a storage driver set up for
 * one database with a wrapper that gives model types their table and strategy.
 * CreateModelSQLiteProvider fills in the standard types, tables and strategies and leaves the rest
 * to CreateSQLiteProvider. CreatePartialSavingSQLiteProvider uses the same helpers, Driver and
 * Wrapper, but its provider leaves out chosen types when saving.
 */
namespace Spindrift.Dormant;

/// <summary>Sources that store the economy in database tables.</summary>
public static class SqliteSources
{
    /// <summary>
    /// The wrapper makes its map from model type to table out of this array. A name does not say
    /// which type it is for, so keep the order in step with GEModulesFactory.StartModelTypes.
    /// </summary>
    static readonly string[] s_tables =
        ["modifications", "products", "product_prices", "product_modifications", "product_ingame_prices", "resources"];

    extension(GEModulesFactory)
    {
        public static IReadOnlyList<string> TableNames => s_tables;

        public static AbstractModelProvider CreateModelSQLiteProvider(string db, ConditionActionQueue? migrations, int version) =>
            GEModulesFactory.CreateSQLiteProvider(
                db, [.. GEModulesFactory.StartModelTypes], s_tables, shouldUpdate: true, migrations, new SQLiteModelProviderStrategy(),
                new UDModificationSQliteStrategy(), version);

        // Passes null as the level strategy, so LevelModel goes through the general strategy here.
        public static AbstractModelProvider CreateSQLiteProvider(
            string db, Type[] types, string[] tables, bool shouldUpdate, ConditionActionQueue? migrations,
            AbstractModelProviderStrategy strategy, AbstractModelProviderStrategy? udModificationStrategy, int version) =>
            new BaseModelProvider(
                Driver(db, version, shouldUpdate, migrations), Wrapper(types, tables, strategy, udModificationStrategy, null));

        // The types in notSavingTypes still need a table and a strategy, since they are dropped
        // only on saving and are loaded as usual.
        public static AbstractModelProvider CreatePartialSavingSQLiteProvider(
            string db, Type[] types, string[] tables, bool shouldUpdate, ConditionActionQueue? migrations,
            AbstractModelProviderStrategy strategy, AbstractModelProviderStrategy? udModificationStrategy, int version,
            IReadOnlyList<Type> notSavingTypes, AbstractModelProviderStrategy? lvlModelStrategy) =>
            new SaveFiltratingModelProvider(
                Driver(db, version, shouldUpdate, migrations),
                Wrapper(types, tables, strategy, udModificationStrategy, lvlModelStrategy), notSavingTypes);

        /// <summary>Always null: levels are selected by the <see cref="FGVariantsProvider"/>, not by a model.</summary>
        public static AbstractModelProvider? CreateSelectorModelProvider(int fileVersion) => null;

        /// <summary>Always null, as for <see cref="CreateSelectorModelProvider"/>.</summary>
        public static AbstractModelProvider? CreateServerSelectorModelProvider(IIngameModelProviderServerApi serverApi) => null;
    }

    static SQLiteModelProviderStorageDriver Driver(string db, int version, bool shouldUpdate, ConditionActionQueue? migrations)
    {
        var driver = new SQLiteModelProviderStorageDriver();
        driver.init(db, version, shouldUpdate, migrations);
        return driver;
    }

    static SQLiteModelProviderStrategyWrapper Wrapper(
        Type[] types, string[] tables, AbstractModelProviderStrategy strategy, AbstractModelProviderStrategy? modifications,
        AbstractModelProviderStrategy? levels)
    {
        // One object serves all types without a strategy of their own, so it must not keep state
        // that belongs to a single type.
        var shared = GEModulesFactory.OnWorker(strategy);
        return new() { startModelTypes = types, startTableNames = tables, startProviderStrategies = [.. types.Select(StrategyOf)] };

        // Only UDModification and LevelModel can have their own strategy, and a null one falls
        // back to the shared one. With types [UDModification, LevelModel], modifications given and
        // levels null, the result is [own, shared].
        AbstractModelProviderStrategy StrategyOf(Type type) =>
            (type == typeof(UDModification) ? modifications : type == typeof(LevelModel) ? levels : null) is { } own
                ? GEModulesFactory.OnWorker(own)
                : shared;
    }
}
