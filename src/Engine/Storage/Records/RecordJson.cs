using System.Text;
using System.Text.Json;

namespace Spindrift.Engine;

/// <summary>
/// Plain records as JSON, used for save data: fields keep their exact names and the order of their declaration. Public
/// fields and those marked <see cref="StoredAttribute"/> are written; properties, functions and engine objects are not. A
/// record with any other field that would be lost (a date, a nullable, a set, a dictionary, a read-only one) is refused
/// with <see cref="NotSupportedException"/>, unless the field is marked <see cref="NotStoredAttribute"/>. A missing text is
/// written as "", a missing list as []. A list of records may contain null only if its field says so: <c>Row?[]</c>.
/// </summary>
public static class RecordJson
{
    public static string Write(object record, bool indented = false) =>
        Encoding.UTF8.GetString(JsonForm.Write(json => Shape.Of(record.GetType()).Write(json, record, isItem: false), indented));

    /// <summary>
    /// Reads a record. A missing key leaves the constructor's value, an unknown one is ignored. The text "null" gives null.
    /// Invalid or empty text throws <see cref="FormatException"/>, as does a list with something else in place of a record.
    /// </summary>
    public static T? Read<T>(string text) where T : class => (T?)Read(text, typeof(T));

    public static object? Read(string text, Type type) => JsonForm.Read(text, (ref json) => Shape.Of(type).Read(ref json, null));

    /// <summary>Sets the fields that the text contains. A text that is not a whole JSON object throws and changes nothing.</summary>
    public static void Overwrite(string text, object record)
    {
        if (!JsonForm.Read(text, static (ref json) => json.TokenType == JsonTokenType.StartObject && json.TrySkip()))
            throw new FormatException("It is no record.");
        JsonForm.Read(text, (ref json) => Shape.Of(record.GetType()).Read(ref json, record));
    }
}
