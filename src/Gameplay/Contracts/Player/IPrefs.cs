namespace Spindrift.Gameplay;

/// <summary>Small values that are kept between launches.</summary>
public interface IPrefs
{
    int GetInt(string key, int otherwise);

    void SetInt(string key, int value);

    float GetFloat(string key, float otherwise);

    void SetFloat(string key, float value);

    /// <summary>The stored text; empty when there is none.</summary>
    string GetString(string key);

    void SetString(string key, string value);

    bool HasKey(string key);
}
