namespace Spindrift.PublisherSdk;

/// <summary>Reads remote values by key. An unknown key returns false, 0 or an empty text.</summary>
public interface IValuesGetter
{
    bool GetBool(string key);

    string? GetString(string key);

    int GetInt(string key);

    long GetLong(string key);

    float GetFloat(string key);

    double GetDouble(string key);

    byte[] GetBytes(string key);

    T GetEnum<T>(string key) where T : struct, Enum;

    object? GetEnum(string key, Type type);

    /// <summary>All values. The map never changes; newer values come in a new one.</summary>
    IReadOnlyDictionary<string, ConfigValue> GetAllKeyValues();
}
