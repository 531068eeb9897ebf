namespace Spindrift.PlayerData;

/// <summary>
/// Stores gameplay's small values in the engine's preferences. Each is saved in the frame of its change, since it may be a card's level.
/// </summary>
public sealed class EnginePrefs : IPrefs
{
    public int GetInt(string key, int otherwise) => Preferences.GetInt(key, otherwise);

    public void SetInt(string key, int value)
    {
        Preferences.Set(key, value);
        Preferences.Save();
    }

    public float GetFloat(string key, float otherwise) => Preferences.GetFloat(key, otherwise);

    public void SetFloat(string key, float value)
    {
        Preferences.Set(key, value);
        Preferences.Save();
    }

    public string GetString(string key) => Preferences.GetText(key);

    public void SetString(string key, string value)
    {
        Preferences.Set(key, value);
        Preferences.Save();
    }

    public bool HasKey(string key) => Preferences.Has(key);
}
