/*
 * Defines storage by key and implements it over Preferences. Implementers supply the int, float
 * and string accessors; the default methods turn a bool into an int, a date into the text of its
 * binary form and an object into JSON, so these share their keys with the basic kinds.
 * PrefsDataSaver passes calls on to Preferences and saves right after a write only when forceSave
 * is set.
 */
using System.Globalization;

namespace Spindrift.PublisherSdk;

/// <summary>Stores values by key. A store implements whole numbers, floats and texts; the other kinds are built on those.</summary>
public interface IDataSaver
{
    void DeleteAll();

    void DeleteKey(string prefsKey);

    void Save();

    bool HasKey(string prefKey);

    int GetInt(string prefKey, int noKeyValue = 0);

    float GetFloat(string prefKey, float noKeyValue = 0);

    string GetString(string prefKey, string noKeyValue = "");

    void SetInt(string prefKey, int setValue, bool forceSave = false);

    void SetFloat(string prefKey, float setValue, bool forceSave = false);

    void SetString(string prefKey, string setValue, bool forceSave = false);

    /// <summary>
    /// The fallback also travels as 1 or 0, and a stored number other than 0 reads as true, so 2 is
    /// true.
    /// </summary>
    bool GetBool(string prefKey, bool noKeyValue = false) => GetInt(prefKey, noKeyValue ? 1 : 0) != 0;

    /// <summary>
    /// A missing key gives an empty text, which does not parse, so it ends in noKeyValue just as
    /// damaged text does. FromBinary restores the DateTimeKind along with the ticks.
    /// </summary>
    DateTime GetDate(string prefKey, DateTime noKeyValue) =>
        long.TryParse(GetString(prefKey), CultureInfo.InvariantCulture, out var binary) ? DateTime.FromBinary(binary) : noKeyValue;

    /// <summary>Reads an object stored as JSON. Throws a <see cref="FormatException"/> if the text is not valid.</summary>
    T? Get<T>(string prefKey, T? noKeyResult = null) where T : class =>
        GetString(prefKey) is { Length: > 0 } json ? RecordJson.Read<T>(json) : noKeyResult;

    void SetBool(string prefKey, bool setValue, bool forceSave = false) => SetInt(prefKey, setValue ? 1 : 0, forceSave);

    /// <summary>
    /// ToBinary keeps the kind of the date, and the invariant culture makes the digits match what
    /// GetDate parses, whatever the device's language.
    /// </summary>
    void SetDate(string prefKey, DateTime setValue, bool forceSave = false) =>
        SetString(prefKey, setValue.ToBinary().ToString(CultureInfo.InvariantCulture), forceSave);

    void SetObject(string prefKey, object setValue, bool forceSave = false) => SetString(prefKey, RecordJson.Write(setValue), forceSave);
}

public sealed class PrefsDataSaver : IDataSaver
{
    public void DeleteAll() => Preferences.DeleteAll();

    public void DeleteKey(string prefsKey) => Preferences.Delete(prefsKey);

    public void Save() => Preferences.Save();

    public bool HasKey(string prefKey) => Preferences.Has(prefKey);

    public int GetInt(string prefKey, int noKeyValue = 0) => Preferences.GetInt(prefKey, noKeyValue);

    public float GetFloat(string prefKey, float noKeyValue = 0) => Preferences.GetFloat(prefKey, noKeyValue);

    public string GetString(string prefKey, string noKeyValue = "") => Preferences.GetText(prefKey, noKeyValue);

    public void SetInt(string prefKey, int setValue, bool forceSave = false) => Set(Preferences.Set, prefKey, setValue, forceSave);

    public void SetFloat(string prefKey, float setValue, bool forceSave = false) => Set(Preferences.Set, prefKey, setValue, forceSave);

    public void SetString(string prefKey, string setValue, bool forceSave = false) => Set(Preferences.Set, prefKey, setValue, forceSave);

    /// <summary>
    /// Shared by the typed setters; the type of the value selects the overload of Preferences.Set.
    /// </summary>
    void Set<T>(Action<string, T> set, string key, T value, bool forceSave)
    {
        set(key, value);
        if (forceSave) Save();
    }
}
