namespace Spindrift.Engine;

/// <summary>
/// A record kept in the <see cref="Preferences"/> under a key, in the format of <see cref="RecordJson"/>. A
/// missing record starts with its defaults. So does one that cannot be read; its text is kept under the key
/// with ".broken1" appended, and this is reported once. Main thread only.
/// </summary>
public sealed class Saved<T>(string key, bool indented = false) where T : class, new()
{
    /// <summary>The record. Call <see cref="Store"/> after changing or replacing it.</summary>
    public T Data { get; set; } = Read(key);

    /// <summary>
    /// Writes the record to the preferences. They are saved at the end of this frame or, without
    /// <paramref name="save"/>, together with whatever is saved next.
    /// </summary>
    public void Store(bool save = true)
    {
        Preferences.Set(key, RecordJson.Write(Data, indented));
        if (save) Saving.Soon();
    }

    static T Read(string key)
    {
        // This way a record that cannot be stored fails at the first start, not at the first save.
        Shape.Of(typeof(T));
        var text = Preferences.GetText(key, otherwise: Preferences.Has(key) ? "null" : "");
        try
        {
            return text == "" ? new T() : RecordJson.Read<T>(text) ?? throw new FormatException("It is no record.");
        }
        catch (FormatException e)
        {
            Preferences.SetAside(key);
            Saving.Report(new SaveTrouble(SaveTroubleKind.BegunAnew, key, e.Message));
            return new T();
        }
    }
}
