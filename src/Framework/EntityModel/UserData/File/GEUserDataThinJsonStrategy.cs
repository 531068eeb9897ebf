namespace Spindrift.Framework;

/// <summary>
/// Player data as the player's file has it: a record under each model's name, with only the fields that are not at their default.
/// It makes no objects, but fills the data that the models carry.
/// </summary>
public class GEUserDataThinJsonStrategy : AbstractModelProviderStrategy
{
    const string TextKey = "v", TimeKey = "lm";

    /// <param name="arg">The models whose data is to be filled.</param>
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

    /// <summary>Brings the section up to date: data that is all default loses its record, and other records stay.</summary>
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

    /// <summary>False when there is nothing to store.</summary>
    public static bool getModelJson(GEUserData geUserData, out JSONClass? json)
    {
        json = null;
        foreach (var field in geUserData.Fields)
        {
            if (field.IsDefault()) continue;
            (json ??= [])[field.Name] = field is GEUDFieldString text
                ? new JSONClass { [TextKey] = text.Value, [TimeKey] = new JSONData(text.LastModificationTime) }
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

    /// <summary>Texts that have been through a database may still wear its quotes.</summary>
    internal static string Unquoted(string text) => text is ['\'', _, .., '\''] ? text[1..^1] : text;
}
