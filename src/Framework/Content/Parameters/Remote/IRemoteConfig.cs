namespace Spindrift.Framework;

/// <summary>Texts by key that the publisher sets from afar.</summary>
public interface IRemoteConfig
{
    /// <summary>Values have arrived: the first ones, or others.</summary>
    event Action? Changed;

    /// <summary>The first fetch has ended, well or not.</summary>
    IValueObservable<bool> Initialized { get; }

    /// <summary>Empty until a fetch has gone well.</summary>
    IReadOnlyList<string> Keys { get; }

    string GetValue(string key, string defaultValue);
}
