using System.Globalization;

namespace Spindrift.Dormant;

/// <summary>
/// Stores one row per model, with a column for each property that has a <see cref="ModelFieldAttribute"/>. Values are written as text; the
/// column's type decides how they are stored.
/// </summary>
public class SQLiteModelProviderStrategy : AbstractModelProviderStrategy
{
    public const string idFieldName = "id", nameFieldName = "name";

    /// <summary>Loads models. Rows whose id is not a number are numbered from 1.</summary>
    public override IList? LoadModels(Type modelType, object? inputData, object? arg)
    {
        var input = InputOf(inputData);
        if (input.Query(SqlStatement.SelectAll(input.tableName)) is not { } table) return null;
        var properties = StoredProperty.Of(modelType).FindAll(static property => property.Name is not (idFieldName or nameFieldName));
        var (models, fallbackModelId) = (new List<BaseModel>(), 1);
        foreach (var row in table.Rows)
        {
            var id = row[idFieldName] is null ? 0 : row.Int(idFieldName) ?? fallbackModelId++;
            if (CreateModel(modelType, [id, row.Text(nameFieldName) ?? Guid.NewGuid().ToString()]) is not BaseModel model) continue;
            foreach (var property in properties) Fill(model, property, row);
            SetAdditionalValues(row, model);
            (model as GEModel)?.ForceStatus(GEMStatus.Actual);
            models.Add(model);
        }
        return models;
    }

    public override IList? PrepareModels(Type modelType, IList models, object? dataPointer, bool isDeletion)
    {
        var (table, all) = (InputOf(dataPointer).tableName, models.Cast<BaseModel>().ToList());
        if (all is not [var first, ..] || isDeletion && !first.HasIdField()) return new List<SqlStatement>();
        if (isDeletion) return SqlStatement.DeleteByIds(table, all.Select(static model => model.Id));
        var properties = StoredProperty.Of(modelType).FindAll(property =>
            (property.Name != idFieldName || first.HasIdField()) && (property.Name != nameFieldName || first.HasNameField()));
        return all.ConvertAll(model => SqlStatement.InsertOrReplace(table,
        [
            .. properties.Select(property => (property.Name, (object?)(TextOf(property.Get(model)) ?? ""))),
            .. GetAdditionalColumns().Zip(GetAdditionalValues(model).Select(static value => (object?)TextOf(value))),
        ]));
    }

    internal static SQLiteModelProviderStrategyInputData InputOf(object? given) => given as SQLiteModelProviderStrategyInputData
        ?? throw new ArgumentException("SQLiteModelProviderStrategy fed with wrong inputData");

    /// <summary>Names of columns that do not belong to a property.</summary>
    protected virtual string[] GetAdditionalColumns() => [];

    /// <summary>The values for <see cref="GetAdditionalColumns"/>, in the same order.</summary>
    protected virtual object?[] GetAdditionalValues(BaseModel model) => [];

    protected virtual void SetAdditionalValues(DataRow row, BaseModel model) { }

    static string? TextOf(object? value) => value switch
    {
        null => null,
        bool truth => truth ? "1" : "0",
        _ => Convert.ToString(value, CultureInfo.InvariantCulture),
    };

    static void Fill(BaseModel model, StoredProperty property, DataRow row)
    {
        var (column, type) = (property.Name, property.ValueType);
        if (row[column] is null) Log.Warning("No field " + column);
        else if (type == typeof(int)) property.Set(model, row.Int(column) ?? 0);
        else if (type == typeof(long)) property.Set(model, row.Number(column) ?? 0);
        else if (type == typeof(string)) property.Set(model, row.Text(column));
        else if (type == typeof(bool)) property.Set(model, row.Number(column) is not (null or 0));
        else Log.Warning($"Failed to parse row Unable to convert to type {type}");
    }
}

/// <summary>A class of its own, so that levels can have a separate strategy.</summary>
public sealed class LvlModelSQliteStrategy : SQLiteModelProviderStrategy;
