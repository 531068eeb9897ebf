/*
 * Turns objects into SQL statements, and rows back into objects, by reflection. PropertiesOf
 * selects the properties, CellsOf reads them as texts under the property's own name, and
 * ExecuteQuery runs the statement on the database that SqliteDatabaseManager holds for the name.
 * Loading goes the other way through CreateModels, which matches columns to writable properties.
 * Missing names or objects end a call early without an exception.
 */
using System.Reflection;

namespace Spindrift.Dormant;

/// <summary>Marks the property that identifies an object's row.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ModelDataIdAttribute : Attribute;

[AttributeUsage(AttributeTargets.Property)]
public sealed class ModelDataAttribute(string fieldName) : Attribute
{
    public string FieldName => fieldName;
}

/// <summary>Stores plain objects as rows, with a column per public property, ignoring case. Null values are not written.</summary>
public static class SqliteDataProvider
{
    public static bool InsertOrReplaceData(string? dbName, string? tableName, object? dataObject, bool async)
    {
        if (IsInvalidData(dbName, tableName, dataObject)) return false;
        // Uses the runtime type, so properties of a derived class are stored too. SQLite deletes a
        // conflicting row before it inserts, so a column whose property is null does not keep its
        // earlier value.
        var statement = SqlStatement.InsertOrReplace(tableName!, CellsOf(dataObject!, PropertiesOf(dataObject!.GetType())));
        DebugConsole.Log("SALE SQLITE : " + statement);
        return ExecuteQuery(SqliteDatabaseManager.Instance.GetDatabase(dbName!), statement, async);
    }

    /// <summary>Updates the row of an object. Without an id property, every row is updated.</summary>
    public static bool UpdateData(string? dbName, string? tableName, object? dataObject, bool async)
    {
        if (IsInvalidData(dbName, tableName, dataObject)) return false;
        var properties = PropertiesOf(dataObject!.GetType());
        var id = properties.Find(static property => Attribute.IsDefined(property, typeof(ModelDataIdAttribute)));
        // Null properties are left out here, so their columns keep the stored value.
        var cells = CellsOf(dataObject, properties.Where(property => property != id));
        // With nothing to set, the statement would be invalid SQL; this counts as success and the
        // database is not touched.
        if (cells.Count == 0) return true;
        var assignments = string.Join(", ", cells.Select(static (cell, i) => $"{SqlStatement.Name(cell.Column)} = ${i + 1}"));
        var text = $"UPDATE OR REPLACE {SqlStatement.Name(tableName!)} SET {assignments}";
        List<object?> values = [.. cells.Select(static cell => cell.Value)];
        if (id != null)
        {
            // Added last, so that its place is the new count: with cells Name and Level and an id
            // property Id, the text is SET [Name] = $1, [Level] = $2 WHERE [Id] = $3.
            values.Add(ReflectionHelper.GetPropertyValueAsString(dataObject, id));
            text += $" WHERE {SqlStatement.Name(id.Name)} = ${values.Count}";
        }
        return ExecuteQuery(SqliteDatabaseManager.Instance.GetDatabase(dbName!), new SqlStatement(text, values), async);
    }

    /// <summary>Loads a table and calls back, before it returns, with one object per row.</summary>
    public static void LoadData(string? dbName, string? tableName, Type? dataObject, Action<List<object>>? callBack)
    {
        if (callBack is null) Log.Error("Empty call back function");
        // Invalid arguments end the call without calling back; a query that fails throws to the
        // caller.
        if (callBack is null || IsInvalidData(dbName, tableName, dataObject)) return;
        var table = SqliteDatabaseManager.Instance.GetDatabase(dbName!).ExecuteQuery(SqlStatement.SelectAll(tableName!));
        callBack(CreateModels(dataObject!, table));
    }

    /// <summary>Converts rows to objects. Rows that do not fit the class are skipped.</summary>
    public static List<object> CreateModels(Type modelType, DataTable dataTable)
    {
        // Two writable properties whose names differ only in case make ToDictionary throw.
        var properties = PropertiesOf(modelType).Where(static property => property.CanWrite)
            .ToDictionary(static property => property.Name, StringComparer.OrdinalIgnoreCase);
        var models = new List<object>();
        foreach (var row in dataTable.Rows)
        {
            // Outside the try, so a class without a parameterless constructor throws instead of
            // having its rows skipped.
            var model = Activator.CreateInstance(modelType)!;
            try
            {
                foreach (var (column, value) in row)
                    if (properties.TryGetValue(column, out var property))
                        ReflectionHelper.SetPropertyValueFromString(model, property, value);
                // Reached once the whole row has been converted, so a half-filled object is not
                // returned.
                models.Add(model);
            }
            catch (InvalidCastException)
            {
                DebugConsole.Log("Unable to create model from database row");
            }
        }
        return models;
    }

    public static bool IsInvalidData(string? dbName, string? tableName, object? dataObject) =>
        string.IsNullOrEmpty(dbName) || string.IsNullOrEmpty(tableName) || dataObject is null;

    /// <summary>Executes a statement. An asynchronous one returns true once started; the database's event reports the result.</summary>
    public static bool ExecuteQuery(ISqliteDatabase db, SqlStatement query, bool async)
    {
        // A failure that the player was told about gives false here; others throw.
        if (!async) return db.ExecuteNonQuery(query);
        db.BeginExecuteNonQuery(query);
        return true;
    }

    /// <summary>
    /// Indexers are left out because they cannot be read without an argument.
    /// </summary>
    static List<PropertyInfo> PropertiesOf(Type type) =>
        [.. type.GetProperties().Where(static property => property.CanRead && property.GetIndexParameters().Length == 0)];

    static List<(string Column, object? Value)> CellsOf(object dataObject, IEnumerable<PropertyInfo> properties) =>
    [
        .. from property in properties
           let text = ReflectionHelper.GetPropertyValueAsString(dataObject, property)
           where text != null
           select (property.Name, (object?)text),
    ];
}
