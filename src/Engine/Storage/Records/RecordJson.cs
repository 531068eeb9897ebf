namespace Spindrift.Engine;

/// <summary>
/// Plain records as JSON. What it writes is save data: fields stand under their exact names in the order of their declaration.
/// Public fields and those marked <see cref="StoredAttribute"/> count; properties, dictionaries and engine objects do not.
/// A missing text is written as "", a missing list as [].
/// </summary>
public static class RecordJson
{
    public static string Write(object record, bool indented = false)
    {
        using var pen = new JsonPen(indented);
        Shape.Of(record.GetType()).Write(pen, record);
        return pen.ToString();
    }

    /// <summary>
    /// Keys may be missing, then the constructor's value stays, or be unknown, then they are passed over. The text "null" gives
    /// nothing; a broken or empty text throws <see cref="FormatException"/>.
    /// </summary>
    public static T? Read<T>(string text) where T : class => (T?)Read(text, typeof(T));

    public static object? Read(string text, Type type)
    {
        var eye = new JsonEye(text);
        var record = Shape.Of(type).Read(ref eye, null);
        eye.End();
        return record;
    }

    /// <summary>Gives the fields that the text names new values. A broken text throws and changes nothing.</summary>
    public static void Overwrite(string text, object record)
    {
        var check = new JsonEye(text);
        if (check.Peek() != '{') throw check.Broken("an object is missing");
        check.Skip();
        check.End();
        var eye = new JsonEye(text);
        Shape.Of(record.GetType()).Read(ref eye, record);
    }
}
