namespace Spindrift.Engine;

/// <summary>
/// A record that the preferences keep under a key, as <see cref="RecordJson"/> writes it. One that is missing begins anew. So does
/// one that cannot be read; its text is kept under the key with ".broken1" behind it, and that is told once. Main thread only.
/// </summary>
public sealed class Saved<T>(string key, bool indented = false) where T : class, new()
{
    /// <summary>Whoever changes or replaces it stores it.</summary>
    public T Data { get; set; } = Read(key);

    /// <summary>
    /// The preferences have it at once. It is saved at the end of the frame or, if that is not wanted, with the next pass.
    /// </summary>
    public void Store(bool save = true)
    {
        Preferences.Set(key, RecordJson.Write(Data, indented));
        if (save) Saving.Soon();
    }

    static T Read(string key)
    {
        // A record that could not be stored shows at the first start, not at the first save.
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
