namespace Spindrift.Dormant;

/// <summary>
/// Stores one row per model with two columns per field: the value, and with the prefix "d_" the time at which a text was written. The table
/// must exist.
/// </summary>
public class GEUserDataSQLiteModelProviderStrategy : GEUserDataModelProviderStrategy<SQLiteModelProviderStrategyInputData>
{
    /// <summary>Up to this number of models, each is read with its own query; beyond it the whole table is read.</summary>
    public const int USE_SINGLE_QUERY_PER_MODEL_UP_TO = 10;

    const string TimePrefix = "d_";

    /// <summary>
    /// Fills the models' player data. When the whole table is read, an invalid row is skipped; otherwise it fails the load.
    /// </summary>
    protected override IList? DeserializeModel(
        SQLiteModelProviderStrategyInputData data, Dictionary<string, GEModel> geModelsByName, string geModelIdFieldName,
        string geModelNameFieldName)
    {
        var (filled, all) = (new List<GEUserData>(), SqlStatement.SelectAll(data.tableName));
        if (geModelsByName.Count > USE_SINGLE_QUERY_PER_MODEL_UP_TO)
        {
            if (data.Query(all) is not { } table) return null;
            foreach (var row in table.Rows)
                if (geModelsByName.TryGetValue(row.Text(geModelNameFieldName) ?? "", out var model) && parseSQLiteRow(row, model) is { } ud)
                    filled.Add(ud);
            return filled;
        }
        foreach (var (name, model) in geModelsByName)
        {
            var query = new SqlStatement($"{all} WHERE {SqlStatement.Name(geModelNameFieldName)} = $1", name);
            if (data.Query(query) is not { } table) return null;
            if (table.Rows.Count == 0) continue;
            if (parseSQLiteRow(table[0], model) is not { } ud) return null;
            filled.Add(ud);
        }
        return filled;
    }

    protected override IList SerializeModel(
        SQLiteModelProviderStrategyInputData dataPointer, string geModelIdFieldName, string geModelNameFieldName,
        List<GEUserData> models) => models.ConvertAll(data => getModelQuery(data, dataPointer.tableName, geModelNameFieldName));

    /// <summary>Reads one row. An invalid row changes nothing.</summary>
    protected virtual GEUserData? parseSQLiteRow(DataRow row, GEModel geModel)
    {
        if (geModel.userData is not { } data) return Failure.Error<GEUserData>($"can not find UserData! udType:todo modelId:{geModel.Id}");
        foreach (var field in data.Fields)
        {
            if (row[field.Name] is null) return Failure.Error<GEUserData>($"can not find value for {field.Name}!");
            if (row[TimePrefix + field.Name] is null)
                return Failure.Error<GEUserData>(field is GEUDFieldString ? "can not find lastModification time!" : "can not find dValue!");
        }
        foreach (var field in data.Fields)
        {
            if (field is GEUDFieldNumeric number) number.SetValue(row.Number(field.Name) ?? 0, serverSync: false, force: false);
            else if (field is GEUDFieldString text) text.SetValue(row.Text(field.Name)!, row.Int(TimePrefix + field.Name) ?? -1);
            else Log.Error("Unknown field type");
        }
        return data;
    }

    static SqlStatement getModelQuery(GEUserData geUserData, string tblName, string geModelNameFieldName)
    {
        List<(string, object?)> row = [(geModelNameFieldName, geUserData.Model.Name)];
        foreach (var field in geUserData.Fields)
        {
            var time = TimePrefix + field.Name;
            if (field is GEUDFieldNumeric number) row.AddRange((field.Name, number.Value), (time, 0));
            else if (field is GEUDFieldString text) row.AddRange((field.Name, text.Value), (time, text.LastModificationTime));
            else Log.Error("Unknown type of GEUDField");
        }
        return SqlStatement.InsertOrReplace(tblName, row);
    }
}
