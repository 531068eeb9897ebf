/*
 * Overlays the values of a JSON file on an object that already holds its defaults. Read parses the
 * text and hands the root to Fill, which matches entries with public fields by reflection. Set
 * then either fills a nested record or dictionary in place through FillPart, or has Convert, with
 * List for arrays, build a new value to store. A failed conversion travels back as text in the
 * fault parameter, and Set logs it and leaves the field alone.
 */
using System.Collections;
using System.Reflection;
using System.Text.Json;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// Fills records from a JSON file that people edit: an entry for each public field, under its name. What is missing
/// or wrong is logged with its place, and the field keeps the value from the code. Comments and superfluous commas
/// are allowed. Ranges are written as [from, to], curves as [[time, value], ...] or a single number. A dictionary of
/// records is filled like a record: the code says which entries there are.
/// </summary>
public sealed class TuningFile
{
    static readonly JsonDocumentOptions s_options = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    readonly string _name;

    TuningFile(string name) => _name = name;

    public static void Read(string path, object record)
    {
        try
        {
            Read(Path.GetFileName(path), File.ReadAllText(path), record);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{Path.GetFileName(path)} cannot be read, so the numbers in the code count: {e.Message} {FileFaults.Advice}");
        }
    }

    public static void Read(string name, string json, object record)
    {
        try
        {
            // The whole text is parsed before Fill starts, so broken JSON leaves the record
            // untouched.
            using var document = JsonDocument.Parse(json, s_options);
            var file = new TuningFile(name);
            if (document.RootElement.ValueKind == JsonValueKind.Object) file.Fill(record, document.RootElement, "", isComplete: true);
            else Log.Error($"{name} should hold an object, so the numbers in the code count. {FileFaults.Advice}");
        }
        catch (JsonException e)
        {
            Log.Error($"{name} is broken in line {e.LineNumber + 1}, so the numbers in the code count: {e.Message} {FileFaults.Advice}");
        }
    }

    /// <summary>
    /// The place is the path so far, empty or ending in a dot. The json must be an object, which
    /// the callers check. With isComplete false, absent fields go unreported.
    /// </summary>
    void Fill(object record, JsonElement json, string place, bool isComplete)
    {
        if (record is IDictionary entries)
        {
            FillEach(entries, json, place);
            return;
        }
        var fields = record.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public);
        foreach (var entry in json.EnumerateObject())
            if (!Array.Exists(fields, field => field.Name == entry.Name)) Fault(place + entry.Name, "is unknown");
        foreach (var field in fields)
        {
            var at = place + field.Name;
            if (json.TryGetProperty(field.Name, out var value)) Set(field, record, value, at);
            else if (isComplete) Fault(at, $"is missing; {Shown(field.GetValue(record))} is used");
        }
    }

    void FillEach(IDictionary records, JsonElement json, string place)
    {
        foreach (var entry in json.EnumerateObject())
            if (!records.Contains(entry.Name)) Fault(place + entry.Name, "is unknown");
        // Keys must be strings. The records are changed inside and not replaced, so the dictionary
        // itself is not modified during the loop.
        foreach (DictionaryEntry record in records)
        {
            var at = place + record.Key;
            if (json.TryGetProperty((string)record.Key, out var value)) FillPart(record.Value!, value, at, isComplete: true);
            else Fault(at, "is missing; the numbers in the code are used");
        }
    }

    void FillPart(object part, JsonElement json, string place, bool isComplete)
    {
        if (json.ValueKind == JsonValueKind.Object) Fill(part, json, place + ".", isComplete);
        else Fault(place, "should be an object; the numbers in the code are used");
    }

    void Set(FieldInfo field, object record, JsonElement json, string place)
    {
        var kept = field.GetValue(record);
        // An existing record is filled in place, so one wrong number in it costs only that number.
        // A null one goes to Convert, which creates it.
        if (kept is IDictionary || (kept != null && IsRecord(field.FieldType)))
        {
            // The attribute silences missing fields for this level only; a record nested deeper
            // depends on the attribute of its own field.
            FillPart(kept, json, place, !field.IsDefined(typeof(OverridesAttribute)));
            return;
        }
        var fault = "";
        var value = Convert(json, field.FieldType, place, ref fault);
        // Checked only after a successful conversion. A list passes or fails as a whole: with a
        // minimum of 0, [3, -1] is rejected and the old list stays.
        if (fault == "" && field.GetCustomAttribute<AtLeastAttribute>() is { } least && !least.Allows(value!))
            fault = $"should be at least {least.Value}";
        if (fault == "") field.SetValue(record, value);
        else Fault(place, $"{fault}; {Shown(kept)} is used");
    }

    /// <summary>
    /// Expects an empty fault on entry and leaves it empty on success. Null is returned only
    /// together with a fault.
    /// </summary>
    object? Convert(JsonElement json, Type type, string place, ref string fault)
    {
        if (type == typeof(string) && json.ValueKind == JsonValueKind.String) return json.GetString();
        if (type == typeof(bool) && json.ValueKind is JsonValueKind.True or JsonValueKind.False) return json.GetBoolean();
        if (type.IsEnum && json.ValueKind == JsonValueKind.String && Enum.TryParse(type, json.GetString(), out var named)) return named;
        if (json.ValueKind == JsonValueKind.Number)
        {
            // A number that does not fit falls through to the message at the end, such as 2.5 for
            // an int or 1e50 for a float.
            if (type == typeof(int) && json.TryGetInt32(out var whole)) return whole;
            if (type == typeof(long) && json.TryGetInt64(out var big)) return big;
            if (type == typeof(float) && json.TryGetSingle(out var number) && float.IsFinite(number)) return number;
            if (type == typeof(double) && json.TryGetDouble(out var exact) && double.IsFinite(exact)) return exact;
            if (type == typeof(Curve)) return Curve.Constant(json.GetSingle());
        }
        if (json.ValueKind == JsonValueKind.Array && ElementOf(type) is { } element) return List(json, type, element, place, ref fault);
        if (json.ValueKind == JsonValueKind.Object && IsRecord(type))
        {
            // A record in a list starts from the defaults of a new instance. Fill logs its wrong
            // fields itself, so they do not reject the list.
            var record = Activator.CreateInstance(type)!;
            Fill(record, json, place + ".", isComplete: true);
            return record;
        }
        if (fault == "") fault = $"should be {Description(type)}, not {json.GetRawText()}";
        return null;
    }

    object? List(JsonElement json, Type type, Type element, string place, ref string fault)
    {
        // The typed array lets the range and curve cases below match on float[], int[] and
        // float[][]. The first bad item ends the loop and drops the whole list.
        var items = Array.CreateInstance(element, json.GetArrayLength());
        for (var i = 0; i < items.Length && fault == ""; i++)
        {
            var value = Convert(json[i], element, $"{place}[{i}]", ref fault);
            if (fault == "") items.SetValue(value, i);
        }
        if (fault != "") return null;
        if (type.IsArray) return items;
        if (items is float[] { Length: 2 } floats && type == typeof(FloatRange)) return new FloatRange(floats[0], floats[1]);
        if (items is int[] { Length: 2 } ints && type == typeof(IntRange)) return new IntRange(ints[0], ints[1]);
        if (type == typeof(Curve) && items is float[][] { Length: > 0 } points && points.All(static point => point.Length == 2))
            return Line(points);
        if (type.IsGenericType)
        {
            var list = (IList)Activator.CreateInstance(type)!;
            foreach (var item in items) list.Add(item);
            return list;
        }
        fault = $"should be {Description(type)}, not {json.GetRawText()}";
        return null;
    }

    /// <summary>A curve of straight lines between the points.</summary>
    static Curve Line(float[][] points)
    {
        // Each key takes the slope of the line before it and of the line after it, or 0 where
        // there is none. For [0, 0], [2, 4], [4, 4] the middle key gets 2 and 0.
        var keys = new CurveKey[points.Length];
        for (var i = 0; i < keys.Length; i++)
            keys[i] = new CurveKey(points[i][0], points[i][1], i == 0 ? 0 : Slope(i - 1), i == keys.Length - 1 ? 0 : Slope(i));
        return new Curve(keys);

        // Time steps below 1e-6 count as 1e-6, so two points at the same time give a very steep
        // line instead of a division by zero.
        float Slope(int from) => (points[from + 1][1] - points[from][1]) / Math.Max(1e-6f, points[from + 1][0] - points[from][0]);
    }

    /// <summary>
    /// The type that each array item is converted to, or null when the type cannot be written as an
    /// array. A curve asks for float[], so its points pass through List again.
    /// </summary>
    static Type? ElementOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type == typeof(FloatRange) ? typeof(float)
        : type == typeof(IntRange) ? typeof(int)
        : type == typeof(Curve) ? typeof(float[])
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    /// <summary>
    /// Decides what is filled field by field. Convert may have to create such an object, hence the
    /// public parameterless constructor; structs, generic types and engine objects are left out.
    /// </summary>
    static bool IsRecord(Type type) =>
        type.IsClass && type != typeof(string) && type != typeof(Curve) && !type.IsArray && !type.IsGenericType
        && !type.IsAssignableTo(typeof(EngineObject)) && type.GetConstructor(Type.EmptyTypes) != null;

    static string Description(Type type) =>
        type == typeof(int) || type == typeof(long) ? "a whole number"
        : type == typeof(float) || type == typeof(double) ? "a number"
        : type == typeof(bool) ? "true or false"
        : type == typeof(string) ? "a text"
        : type == typeof(FloatRange) || type == typeof(IntRange) ? "[from, to]"
        : type == typeof(Curve) ? "a number or [[time, value], ...]"
        : type.IsEnum ? "one of " + string.Join(", ", Enum.GetNames(type))
        : ElementOf(type) != null ? "a list"
        : "something else";

    static string Shown(object? value) => value switch
    {
        null => "nothing",
        IFormattable or string or bool => FormattableString.Invariant($"{value}"),
        _ => "the one in the code",
    };

    void Fault(string place, string fault) => Log.Error($"{_name}: {place} {fault}");
}
