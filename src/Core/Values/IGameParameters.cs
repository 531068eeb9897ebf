namespace Spindrift.Core;

/// <summary>Numbers that the studio may change while the game is out, in blocks. What is missing or unreadable gives the default.</summary>
public interface IGameParameters
{
    event Action? OnChanged;

    bool IsLoaded { get; }

    /// <summary>A value that stands in no block.</summary>
    string GetString(string key, string defaultValue);

    bool GetBool(string block, string key, bool defaultValue);

    int GetInt(string block, string key, int defaultValue);

    float GetFloat(string block, string key, float defaultValue);
}
