namespace Spindrift.Gameplay;

/// <summary>Small values that are kept between launches.</summary>
public interface IPrefs
{
    /// <summary>More than anybody ever has of cards, levels or runs.</summary>
    const int Plenty = 1_000_000;

    int GetInt(string key, int otherwise);

    /// <summary>
    /// Reads a count, a level or a step from 0 to a limit. Use it for whatever leads into a list, since a damaged save can hold any number.
    /// </summary>
    int GetCount(string key, int otherwise = 0, int most = Plenty) => Math.Clamp(GetInt(key, otherwise), 0, most);

    void SetInt(string key, int value);

    float GetFloat(string key, float otherwise);

    void SetFloat(string key, float value);

    /// <summary>The stored text; empty when there is none.</summary>
    string GetString(string key);

    void SetString(string key, string value);

    bool HasKey(string key);
}
