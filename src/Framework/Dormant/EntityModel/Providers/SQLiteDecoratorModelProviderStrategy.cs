/*
 * Keeps models as JSON text in a table with an id column and a data column. LoadModels parses the
 * text of each row and has decoratedJsonStrategy turn it into a model; PrepareModels goes the
 * other way and returns the statements without running them. A row or model that cannot be
 * converted makes the whole call return null, so callers do not get a partial list. Subclasses can
 * replace the two queries.
 */
namespace Spindrift.Dormant;

/// <summary>Stores one row per model, with its id and the text produced by a JSON strategy.</summary>
public class SQLiteDecoratorModelProviderStrategy : AbstractModelProviderStrategy
{
    public required AbstractModelProviderStrategy decoratedJsonStrategy;
    public string idFieldName = "id", dataFieldName = "data";

    public override IList? LoadModels(Type modelType, object? inputData, object? arg)
    {
        var input = SQLiteModelProviderStrategy.InputOf(inputData);
        if (input.Query(GetReadQuery(modelType, input, arg)) is not { } table) return null;
        var models = new List<object?>();
        foreach (var row in table.Rows)
        {
            if (StrictJson.Read(row.Text(dataFieldName) ?? "") is not { } json)
                return Failure.Error<IList>($"A row of {input.tableName} is no whole JSON");
            // The row's JSON is wrapped in an array of one, the form in which the JSON strategy
            // takes its input, and the first model of the result is used. A null or empty result
            // fails the load.
            if (decoratedJsonStrategy.LoadModels(modelType, new JSONArray { json }, arg) is not [var model, ..]) return null;
            models.Add(model);
        }
        return models;
    }

    public override IList? PrepareModels(Type modelType, IList models, object? dataPointer, bool isDeletion)
    {
        if (isDeletion) throw new NotSupportedException("Models that are stored as JSON are never deleted");
        var (input, statements) = (SQLiteModelProviderStrategy.InputOf(dataPointer), new List<SqlStatement>());
        foreach (BaseModel model in models)
        {
            // Each model is converted alone into a new array, so that the first result surely
            // belongs to it and can be stored beside its id.
            var written = decoratedJsonStrategy.PrepareModels(modelType, new[] { model }, new JSONArray(), isDeletion: false);
            if (written is not [JSONClass json, ..]) return null;
            statements.Add(GetWriteQuery(modelType, model, input, StrictJson.Write(json)));
        }
        return statements;
    }

    internal override void FindServices() => decoratedJsonStrategy.FindServices();

    /// <summary>
    /// Selects every row; the type and arg are passed for overrides that want fewer. An override
    /// must still return the column dataFieldName, which LoadModels reads by name.
    /// </summary>
    protected virtual SqlStatement GetReadQuery(Type modelType, SQLiteModelProviderStrategyInputData sqliteInputData, object? arg) =>
        $"SELECT {SqlStatement.Name(dataFieldName)} FROM {SqlStatement.Name(sqliteInputData.tableName)}";

    protected virtual SqlStatement GetWriteQuery(
        Type modelType, BaseModel model, SQLiteModelProviderStrategyInputData sqliteInputData, string data) =>
        SqlStatement.InsertOrReplace(sqliteInputData.tableName, [(idFieldName, model.Id), (dataFieldName, data)]);
}
