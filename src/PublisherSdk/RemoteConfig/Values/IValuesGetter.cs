namespace Spindrift.PublisherSdk;

/// <summary>Remote values by key. One that nobody knows is false, 0 or no text.</summary>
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

    /// <summary>It is never changed: newer values come as another map.</summary>
    IReadOnlyDictionary<string, ConfigValue> GetAllKeyValues();
}
