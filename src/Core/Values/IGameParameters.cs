namespace Spindrift.Core;

/// <summary>
/// Numbers, grouped in blocks, that the studio can change after the release. What is missing or unreadable gives the default.
/// </summary>
public interface IGameParameters
{
    event Action? OnChanged;

    bool IsLoaded { get; }

    /// <summary>A value outside of any block.</summary>
    string GetString(string key, string defaultValue);

    bool GetBool(string block, string key, bool defaultValue);

    int GetInt(string block, string key, int defaultValue);

    float GetFloat(string block, string key, float defaultValue);
}
