namespace Spindrift.Modes;

/// <summary>Storage for the single record of a mode.</summary>
public interface IStateStorage<TState> where TState : class
{
    /// <summary>Raised when something else, such as another device, has replaced the record. Load it again.</summary>
    event Action? Replaced { add { } remove { } }

    TState? Load();

    void Save(TState state);
}

/// <summary>
/// Stores the record in a persistent preference, which is synchronised between devices. An unreadable record is logged and starts anew.
/// </summary>
public class PrefsStateStorage<TState> : IStateStorage<TState> where TState : class, new()
{
    readonly PersistentPrefsManager _prefs;
    readonly string _key;

    /// <summary>The text last read or written.</summary>
    string? _text;

    public PrefsStateStorage(PersistentPrefsManager prefs, string key)
    {
        (_prefs, _key) = (prefs, key);
        PersistentPrefUserData.ValueChanged += (changed, _) =>
        {
            if (changed.Model.Name == key && prefs.Get(key) != _text) Events.Tell(Replaced);
        };
    }

    public event Action? Replaced;

    public TState Load() => StoredRecord.Read<TState>(_text = _prefs.Get(_key)) ?? new TState();

    public void Save(TState state) => _prefs.Set(_key, _text = RecordJson.Write(state));
}

public static class StoredRecord
{
    /// <summary>Reads a record; null if the text is missing or damaged. Damage is logged.</summary>
    public static T? Read<T>(string? text) where T : class
    {
        try
        {
            return string.IsNullOrEmpty(text) ? null : RecordJson.Read<T>(text);
        }
        catch (FormatException e)
        {
            Log.Exception(e);
            return null;
        }
    }
}
