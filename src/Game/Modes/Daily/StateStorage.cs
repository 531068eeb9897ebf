namespace Spindrift.Modes;

/// <summary>Where the one record of a mode is kept.</summary>
public interface IStateStorage<TState> where TState : class
{
    /// <summary>Somebody else has written it, such as another device of the player. It is to be loaded again.</summary>
    event Action? Replaced { add { } remove { } }

    TState? Load();

    void Save(TState state);
}

/// <summary>In a persistent preference, which travels with the player. A record that cannot be read is logged and begins anew.</summary>
public class PrefsStateStorage<TState> : IStateStorage<TState> where TState : class, new()
{
    readonly PersistentPrefsManager _prefs;
    readonly string _key;

    /// <summary>What it last read or wrote.</summary>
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
    /// <summary>Null without a text, and for one that is damaged; that is logged.</summary>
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
