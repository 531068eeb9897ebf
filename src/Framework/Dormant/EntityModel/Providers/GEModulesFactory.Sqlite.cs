/*
 * Assembles model providers from two halves: SQLiteDriver prepares the storage for a database
 * file, and SQLiteWrapper matches the model types with tables and strategies.
 * CreateModelSQLiteProvider passes the start models' lists to CreateSQLiteProvider, while
 * CreatePartialSavingSQLiteProvider joins the same halves in a provider that filters what is
 * saved.
 */
using Spindrift.Dormant;

namespace Spindrift.Framework;

/// <summary>Sources that store the economy in database tables.</summary>
public partial class GEModulesFactory
{
    public static readonly IReadOnlyList<string> TableNames =
        ["modifications", "products", "product_prices", "product_modifications", "product_ingame_prices", "resources"];

    /// <summary>
    /// The spreads copy both lists into new arrays, so that nothing done to a provider's arrays can
    /// alter the shared lists.
    /// </summary>
    public static AbstractModelProvider CreateModelSQLiteProvider(string db, ConditionActionQueue? migrations, int version) =>
        CreateSQLiteProvider(
            db, [.. StartModelTypes], [.. TableNames], shouldUpdate: true, migrations, new SQLiteModelProviderStrategy(),
            new UDModificationSQliteStrategy(), version);

    public static AbstractModelProvider CreateSQLiteProvider(
        string db, Type[] types, string[] tables, bool shouldUpdate, ConditionActionQueue? migrations,
        AbstractModelProviderStrategy strategy, AbstractModelProviderStrategy? udModificationStrategy, int version) =>
        new BaseModelProvider(
            SQLiteDriver(db, version, shouldUpdate, migrations), SQLiteWrapper(types, tables, strategy, udModificationStrategy, null));

    /// <summary>
    /// The types in notSavingTypes are given only to the SaveFiltratingModelProvider; they are not
    /// taken out of the types that the wrapper receives.
    /// </summary>
    public static AbstractModelProvider CreatePartialSavingSQLiteProvider(
        string db, Type[] types, string[] tables, bool shouldUpdate, ConditionActionQueue? migrations,
        AbstractModelProviderStrategy strategy, AbstractModelProviderStrategy? udModificationStrategy, int version,
        IReadOnlyList<Type> notSavingTypes, AbstractModelProviderStrategy? lvlModelStrategy) =>
        new SaveFiltratingModelProvider(
            SQLiteDriver(db, version, shouldUpdate, migrations),
            SQLiteWrapper(types, tables, strategy, udModificationStrategy, lvlModelStrategy), notSavingTypes);

    /// <summary>Always null: levels are selected by the <see cref="FGVariantsProvider"/>, not by a model.</summary>
    public static AbstractModelProvider? CreateSelectorModelProvider(int fileVersion) => null;

    /// <inheritdoc cref="CreateSelectorModelProvider"/>
    public static AbstractModelProvider? CreateServerSelectorModelProvider(IIngameModelProviderServerApi serverApi) => null;

    /// <summary>
    /// The driver learns its file, version and migrations only through init, so it is handed out
    /// after that call.
    /// </summary>
    static SQLiteModelProviderStorageDriver SQLiteDriver(string db, int version, bool shouldUpdate, ConditionActionQueue? migrations)
    {
        var driver = new SQLiteModelProviderStorageDriver();
        driver.init(db, version, shouldUpdate, migrations);
        return driver;
    }

    static SQLiteModelProviderStrategyWrapper SQLiteWrapper(
        Type[] types, string[] tables, AbstractModelProviderStrategy strategy, AbstractModelProviderStrategy? modifications,
        AbstractModelProviderStrategy? levels)
    {
        // Made once, outside StrategyOf, so that the types without a strategy of their own get the
        // same object.
        var shared = OnWorker(strategy);
        // The strategies are built one per type in the order of the types, so index i in one array
        // belongs to index i in the other.
        return new() { startModelTypes = types, startTableNames = tables, startProviderStrategies = [.. types.Select(StrategyOf)] };

        // A null special strategy falls back to the shared one. CreateSQLiteProvider passes null
        // for levels, for example, so there LevelModel is handled by the general strategy.
        AbstractModelProviderStrategy StrategyOf(Type type) =>
            (type == typeof(UDModification) ? modifications : type == typeof(LevelModel) ? levels : null) is { } own
                ? OnWorker(own)
                : shared;
    }
}
