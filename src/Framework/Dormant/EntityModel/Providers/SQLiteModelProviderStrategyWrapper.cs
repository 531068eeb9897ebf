namespace Spindrift.Dormant;

/// <param name="db">Null when saving, since strategies then only create statements.</param>
public sealed record SQLiteModelProviderStrategyInputData(ISqliteDatabase? db, string tableName)
{
    /// <summary>Runs a query. Returns null and logs the reason if it fails.</summary>
    internal DataTable? Query(SqlStatement query) => Failure.Caught(() => db!.ExecuteQuery(query));
}

/// <summary>Stores each class in its own table. All statements of a save run as one transaction.</summary>
public sealed class SQLiteModelProviderStrategyWrapper : BaseModelProviderStrategyWrapper
{
    public string[] startTableNames = [];

    Dictionary<Type, string> Tables => field ??= ByType(startTableNames, nameof(startTableNames));

    protected override object beginPreProcessData(object data) => data;

    protected override DataPointers? getDataPointers(object data, IEnumerable<Type> modelTypes) =>
        data is ISqliteDatabase db ? Pointers(db, modelTypes) : Failure.Error<DataPointers>("data is not SqliteDatabase!");

    protected override DataPointers getEmptyDataPointers(IEnumerable<Type> modelTypes) => Pointers(null, modelTypes);

    protected override object? postProcessData(ModelsByType preparedModels, DataPointers dataPointers)
    {
        var statements = new List<SqlStatement>();
        foreach (var item in preparedModels.Values.SelectMany(static items => items.Cast<object?>()))
        {
            if (item is string text) statements.Add(text);
            else if (item is SqlStatement statement) statements.Add(statement);
            else return Failure.Error<object>("preparedModel is not string!");
        }
        return statements;
    }

    DataPointers Pointers(ISqliteDatabase? db, IEnumerable<Type> modelTypes) => PointersOf(modelTypes, type =>
        Tables.TryGetValue(type, out var table)
            ? new SQLiteModelProviderStrategyInputData(db, table)
            : Failure.Warning<object>($"can not find tableName for {type.Name}!"));
}
