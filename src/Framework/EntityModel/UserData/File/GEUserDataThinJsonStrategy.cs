namespace Spindrift.Framework;

/// <summary>
/// The format of the player's file: a record under each model's name, with only those fields that differ from their default. It creates no
/// objects, but fills the models' existing player data.
/// </summary>
public class GEUserDataThinJsonStrategy : AbstractModelProviderStrategy
{
    const string TextKey = "v", TimeKey = "lm";

    /// <param name="arg">The models whose player data to fill.</param>
    public override IList LoadModels(Type modelType, object? inputData, object? arg)
    {
        var filled = new List<GEUserData>();
        if (inputData is not JSONClass section) return filled;
        var models = PackGEModelsByName(((IEnumerable)arg!).Cast<GEModel>());
        foreach (var (name, record) in section)
        {
            if (models.GetValueOrDefault(name)?.userData is not { } data) continue;
            foreach (var field in data.Fields) ParseUserDataField(data, field, record);
            filled.Add(data);
        }
        return filled;
    }

    /// <summary>Updates a section. Player data with only default values loses its record; other records are kept.</summary>
    public override IList? PrepareModels(Type modelType, IList models, object? dataPointer, bool isDeletion)
    {
        if (isDeletion) throw new NotSupportedException("Player data is never deleted");
        if (dataPointer is not JSONClass section) throw new ArgumentException("dataPointer should be JSONClass");
        var records = new List<JSONClass?>(models.Count);
        foreach (var model in models)
        {
            if (model is not GEUserData data)
            {
                Log.Error("model is not GEUserData!");
                return null;
            }
            if (getModelJson(data, out var record)) section[data.Model.Name] = record!;
            else section.Remove(data.Model.Name);
            records.Add(record);
        }
        return records;
    }

    /// <summary>Writes the record of a model. Returns false if there is nothing to store.</summary>
    public static bool getModelJson(GEUserData geUserData, out JSONClass? json)
    {
        json = null;
        foreach (var field in geUserData.Fields)
        {
            if (field.IsDefault()) continue;
            (json ??= [])[field.Name] = field is GEUDFieldString text
                ? new JSONClass { [TextKey] = Quoted(text.Value), [TimeKey] = new JSONData(text.LastModificationTime) }
                : new JSONData(((GEUDFieldNumeric)field).Value);
        }
        return json is not null;
    }

    protected virtual bool ParseUserDataField(GEUserData ud, GEUDField field, JSONNode udJson)
    {
        if (JSON.IsNull(udJson, field.Name)) return true;
        var stored = udJson[field.Name];
        if (field is GEUDFieldNumeric number) number.Init(stored.AsLong);
        else if (field is GEUDFieldString text) text.Init(Unquoted((string?)stored[TextKey] ?? ""), stored.GetInt(TimeKey, 0));
        else DebugConsole.LogConsoleOnly("Wat? unknown type: " + field.GetType().FullName, LogLevel.Error);
        return true;
    }

    /// <summary>Removes the quotes that texts may have kept from a database.</summary>
    static string Unquoted(string text) => IsQuoted(text) ? text[1..^1] : text;

    /// <summary>Adds the quotes that reading will remove from a text that has some of its own.</summary>
    static string Quoted(string text) => IsQuoted(text) ? $"'{text}'" : text;

    static bool IsQuoted(string text) => text is ['\'', _, .., '\''];
}
