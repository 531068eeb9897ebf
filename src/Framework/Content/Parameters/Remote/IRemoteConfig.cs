namespace Spindrift.Framework;

/// <summary>Texts by key that the publisher sets remotely.</summary>
public interface IRemoteConfig
{
    /// <summary>Raised when values have arrived for the first time, or have changed.</summary>
    event Action? Changed;

    /// <summary>Becomes true when the first fetch has ended, successfully or not.</summary>
    IValueObservable<bool> Initialized { get; }

    /// <summary>All keys; empty until a fetch has succeeded.</summary>
    IReadOnlyList<string> Keys { get; }

    string GetValue(string key, string defaultValue);
}
