/*
 * Converts player data to JSON and back for the base strategy, which supplies the keys and the
 * models by name. Loading runs from DeserializeModel through parseJson, which finds the model, to
 * ParseUserDataField, which puts each value into the model's existing data. Saving builds one
 * object per model in getModelJson and adds it to the array it was given. A text carries its
 * modification time as well as its value, a number only its value.
 */
namespace Spindrift.Dormant;

/// <summary>Reads and writes player data as an array with one object per model, in which each field is an object with a "value".</summary>
public class GEUserDataJsonModelProviderStrategy : GEUserDataModelProviderStrategy<JSONArray>
{
    const string ValueKey = "value", TimeKey = "lastModification";

    protected override JSONArray? CastData(object? data) => BaseJsonModelProviderStrategy.TryCastToJsonArray(data);

    /// <summary>Fills the models' player data. Objects without a known model are skipped.</summary>
    protected override IList DeserializeModel(
        JSONArray data, Dictionary<string, GEModel> geModelsByName, string geModelIdFieldName, string geModelNameFieldName)
    {
        var filled = new List<GEUserData>();
        // The "!" relies on parseJson returning true only when it has set ud; an override must
        // keep to this.
        foreach (var json in data)
            if (parseJson(json, geModelIdFieldName, geModelNameFieldName, out var ud, geModelsByName)) filled.Add(ud!);
        return filled;
    }

    protected override IList SerializeModel(
        JSONArray dataPointer, string geModelIdFieldName, string geModelNameFieldName, List<GEUserData> models)
    {
        var written = models.ConvertAll(data => getModelJson(data, geModelNameFieldName));
        foreach (var json in written) dataPointer.include(json);
        return written;
    }

    protected virtual bool parseJson(
        JSONNode udJson, string geModelIdFieldName, string geModelNameFieldName, out GEUserData? ud,
        Dictionary<string, GEModel> geModelsByName)
    {
        ud = null;
        // The model is found by name alone. The id key serves only the log message.
        if (JSON.IsNull(udJson, geModelNameFieldName))
        {
            DebugConsole.Log($"udJson has not {geModelIdFieldName} and {geModelNameFieldName} fields! udType:");
            return false;
        }
        // An unknown name is skipped without a log entry.
        if (!geModelsByName.TryGetValue(udJson[geModelNameFieldName].Value, out var model)) return false;
        ud = model.userData ?? Failure.Error<GEUserData>($"can not find UserData! udType: modelId:{model.Id} modelName:{model.Name}");
        // All stops at the first field that returns false, and fields read before it keep their
        // new values. ParseUserDataField as written here returns true in every case, so only an
        // override can reject an object this way.
        return ud is { } data && data.Fields.All(field => ParseUserDataField(data, field, udJson));
    }

    /// <summary>Reads a field. A bare number or text is accepted too; the text then counts as written now.</summary>
    protected virtual bool ParseUserDataField(GEUserData ud, GEUDField field, JSONNode udJson)
    {
        if (JSON.IsNull(udJson, field.Name))
        {
            DebugConsole.Log($"udJson has not {field.Name} field! udType:{ud.GetType().Name}");
            // A missing field keeps its present value and does not reject the object, so data
            // stored before a field was added can still be loaded.
            return true;
        }
        var stored = udJson[field.Name];
        // Both {"value": 5} and a bare 5 give 5. The time is read from the outer node, since it
        // stands beside "value" and not inside it.
        var value = stored.ContainsKey(ValueKey) ? stored[ValueKey] : stored;
        if (field is GEUDFieldNumeric number) number.UpdateValue(value.AsLong, serverSync: false, force: false);
        else if (field is GEUDFieldString text) text.SetValue(value.Value, stored.GetInt(TimeKey, -1));
        else DebugConsole.LogConsoleOnly("Wat? unknown type: " + field.GetType().FullName, LogLevel.Error);
        return true;
    }

    static JSONClass getModelJson(GEUserData geUserData, string geModelNameFieldName)
    {
        var json = new JSONClass { [geModelNameFieldName] = geUserData.Model.Name };
        foreach (var field in geUserData.Fields)
        {
            // A field that is not a text is cast to GEUDFieldNumeric, and any other kind would
            // throw here. A new kind of field therefore needs a branch both here and in
            // ParseUserDataField.
            json[field.Name] = field is GEUDFieldString text
                ? new JSONClass { [ValueKey] = text.Value, [TimeKey] = new JSONData(text.LastModificationTime) }
                : new JSONClass { [ValueKey] = new JSONData(((GEUDFieldNumeric)field).Value) };
        }
        return json;
    }
}
