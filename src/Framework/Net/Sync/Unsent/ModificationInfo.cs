using System.Globalization;
using static Spindrift.Framework.ModificationsSyncConstants;

namespace Spindrift.Framework;

/// <summary>A modification as the log keeps it and as it travels. Its device and its id name it once and for all.</summary>
public sealed partial class ModificationInfo
{
    public int id;
    public string model_name = "", model_type = UNKNOWN_MODEL_TYPE, field_name = "";

    /// <summary>Unix seconds.</summary>
    public int apply_time;

    public bool is_string;

    /// <summary>Null for one that was made here.</summary>
    public string? device_id;

    Amount _value, _delta;

    public ModificationInfo() { }

    public ModificationInfo(UDModification modification, int id)
    {
        this.id = id;
        (model_type, model_name, field_name, is_string) = Target.Of(modification);
        (_value, _delta) = AmountsOf(modification);
        apply_time = modification.applyTime;
    }

    public ModificationInfo(JSONNode json)
    {
        device_id = json.TextAt(KEY_DEVICE_ID);
        id = json.GetInt(KEY_MOD_ID, 0);
        model_name = json.TextAt(KEY_MODEL_NAME) ?? "";
        model_type = serverModelTypeToModelType.GetValueOrDefault(json.TextAt(KEY_MODEL_TYPE) ?? "", UNKNOWN_MODEL_TYPE);
        field_name = json.TextAt(KEY_FIELD_NAME) ?? "";
        field_value = json.TextAt(KEY_FIELD_VALUE) ?? JSON_NULL_VALUE;
        field_delta = json.TextAt(KEY_FIELD_DELTA) ?? JSON_NULL_VALUE;
        apply_time = json.GetInt(KEY_APPLY_TIME, 0);
        is_string = json.Member(KEY_IS_STRING)?.AsBool ?? false;
    }

    /// <summary>The number or the text that is set; empty when there is none.</summary>
    public string field_value { get => _value.ToString(); set => _value = Amount.Of(value); }

    public string field_delta { get => _delta.ToString(); set => _delta = Amount.Of(value); }

    internal Target Field => new(model_type, model_name, field_name, is_string);

    /// <summary>It sets its field, so what came before it no longer counts.</summary>
    internal bool IsSetting => is_string || _value.Number != null;

    /// <summary>The records of an answer; null when it has no list of them.</summary>
    public static List<ModificationInfo>? FromJSON(string text)
    {
        if (StrictJson.ReadObject(text) is { } json) return FromJSON(json: json);
        DebugConsole.LogConsoleOnly("Failed to parse json\n" + text, LogLevel.Error);
        return null;
    }

    public static List<ModificationInfo>? FromJSON(JSONNode json)
    {
        if (json.Member(KEY_MODIFICATIONS) is JSONArray records) return [.. records.Childs.Select(static one => new ModificationInfo(one))];
        DebugConsole.LogConsoleOnly("Modifications is null in json\n" + json, LogLevel.Error);
        return null;
    }

    public JSONClass ToJson(string? deviceID) => new()
    {
        [KEY_DEVICE_ID] = deviceID ?? "",
        [KEY_MOD_ID] = new JSONData(id),
        [KEY_MODEL_NAME] = model_name,
        [KEY_MODEL_TYPE] = modelTypeToServerModelType.GetValueOrDefault(model_type, UNKNOWN_MODEL_TYPE),
        [KEY_FIELD_NAME] = field_name,
        [KEY_FIELD_VALUE] = field_value,
        [KEY_FIELD_DELTA] = field_delta,
        [KEY_APPLY_TIME] = new JSONData(apply_time),
        [KEY_IS_STRING] = new JSONData(is_string),
    };

    /// <summary>One that is not logged again when it is applied; null when the record makes no sense.</summary>
    public UDModification? ToUDModification()
    {
        if (!modelTypeToType.TryGetValue(model_type, out var type)) return null;
        // Without an id, which would count before the name.
        var modification = is_string ? UDModification.createStringUDModification(type, null, model_name, field_name, field_value)
            : field_value != "" ? Changing(_value.Read(KEY_FIELD_VALUE), null)
            : field_delta != "" ? Changing(null, _delta.Read(KEY_FIELD_DELTA))
            : null;
        if (modification != null) (modification.doNotSync, modification.applyTime, modification.Device) = (true, apply_time, device_id);
        return modification;

        UDModification? Changing(long? value, long? delta) =>
            (value ?? delta) is null ? null : UDModification.createUDModification(type, model_name, field_name, value, delta);
    }

    public override string ToString() => ToJson(device_id ?? "LOCAL_MODIFICATION").ToString();

    /// <summary>From now on it stands for itself and for a later one of the same field.</summary>
    internal void Absorb(ModificationInfo later) => Absorb((later._value, later._delta), later.apply_time);

    internal void Absorb(UDModification later) => Absorb(AmountsOf(later), later.applyTime);

    static (Amount Value, Amount Delta) AmountsOf(UDModification modification) =>
        modification.isString ? (new Amount(null, modification.string_value), default)
        : modification.field_value is { } value ? (new Amount(value), default)
        : (default, new Amount(modification.field_delta));

    /// <summary>A value replaces what came before; a delta adds to it.</summary>
    void Absorb((Amount Value, Amount Delta) later, int time)
    {
        apply_time = Math.Max(apply_time, time);
        if (is_string || later.Value.Number != null) (_value, _delta) = later;
        else if (_value.Number is { } value) _value = new Amount(GEUDFieldNumeric.Sum(value, later.Delta.Number ?? 0));
        else _delta = new Amount(GEUDFieldNumeric.Sum(_delta.Number ?? 0, later.Delta.Number ?? 0));
    }

    /// <summary>What records have in common that change the same thing.</summary>
    internal readonly record struct Target(string ModelType, string ModelName, string FieldName, bool IsString)
    {
        public static Target Of(UDModification modification) => new(
            modification.modelType is { } type && typeToModelType.TryGetValue(type, out var name) ? name : UNKNOWN_MODEL_TYPE,
            modification.model_name_id ?? "", modification.field_name, modification.isString);
    }

    /// <summary>A number becomes a text only when somebody reads it: every hit of a run adds to one.</summary>
    readonly record struct Amount(long? Number, string? Text = null)
    {
        public static Amount Of(string text) =>
            new(long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null, text);

        public long? Read(string key)
        {
            if (Number is null) DebugConsole.LogConsoleOnly($"Failed to parse {key} {Text}", LogLevel.Error);
            return Number;
        }

        public override string ToString() => Text ?? Number?.ToString(CultureInfo.InvariantCulture) ?? JSON_NULL_VALUE;
    }
}
