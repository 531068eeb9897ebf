namespace Spindrift.Core;

/// <summary>
/// The client of the remote config. The whole game shares one, so values activated by one feature hold for all. Fetched
/// values only count once activated, and are kept for later launches. Main thread only; its tasks may end on any thread.
/// </summary>
public interface IFirebaseRemoteConfig
{
    /// <summary>Raised with the changed keys when new values were fetched while the game runs. They still have to be activated.</summary>
    event Action<IReadOnlyList<string>>? ConfigUpdated;

    IConfigInfo Info { get; }

    /// <summary>The keys of the active values and of the defaults.</summary>
    IEnumerable<string> Keys { get; }

    IReadOnlyDictionary<string, IConfigValue> AllValues { get; }

    Task SetDefaultsAsync(IReadOnlyDictionary<string, object> defaults);

    /// <summary>Fetches the values, unless the last fetch is younger than this. The task fails when the fetch does.</summary>
    Task FetchAsync(TimeSpan cacheExpiration);

    /// <summary>Activates the fetched values. False when they were active already.</summary>
    Task<bool> ActivateAsync();

    IConfigValue GetValue(string key);
}
