using System.Text;
using System.Text.Json;

namespace Spindrift.Engine;

/// <summary>
/// Plain records as JSON. What it writes is save data: fields stand under their exact names in the order of their declaration.
/// Public fields and those marked <see cref="StoredAttribute"/> count; properties, functions and engine objects do not. A record with
/// any other field that would be lost (a date, a nullable, a set, a dictionary, a read-only one) is refused with
/// <see cref="NotSupportedException"/>, unless the field is marked <see cref="NotStoredAttribute"/>.
/// A missing text is written as "", a missing list as []. A list of records may have gaps only where its field says so: <c>Row?[]</c>.
/// </summary>
public static class RecordJson
{
    public static string Write(object record, bool indented = false) =>
        Encoding.UTF8.GetString(JsonForm.Write(json => Shape.Of(record.GetType()).Write(json, record, isItem: false), indented));

    /// <summary>
    /// Keys may be missing, then the constructor's value stays, or be unknown, then they are passed over. The text "null" gives
    /// nothing. A broken or empty text throws <see cref="FormatException"/>, as does a list with something else in place of a record.
    /// </summary>
    public static T? Read<T>(string text) where T : class => (T?)Read(text, typeof(T));

    public static object? Read(string text, Type type) => JsonForm.Read(text, (ref json) => Shape.Of(type).Read(ref json, null));

    /// <summary>Gives the fields that the text names new values. A text that is no whole JSON object throws and changes nothing.</summary>
    public static void Overwrite(string text, object record)
    {
        if (!JsonForm.Read(text, static (ref json) => json.TokenType == JsonTokenType.StartObject && json.TrySkip()))
            throw new FormatException("It is no record.");
        JsonForm.Read(text, (ref json) => Shape.Of(record.GetType()).Read(ref json, record));
    }
}
