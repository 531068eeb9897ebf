namespace Spindrift.Core;

/// <summary>
/// The client of the remote config. There is one for the whole game, so what one user activates the others see. Fetched values only
/// count once they are activated, and stay until the next launch and beyond. Main thread; its tasks may end on any.
/// </summary>
public interface IFirebaseRemoteConfig
{
    /// <summary>Other values have been fetched while the game runs, and wait to be activated. With the keys that differ.</summary>
    event Action<IReadOnlyList<string>>? ConfigUpdated;

    IConfigInfo Info { get; }

    /// <summary>Of the active values and of the defaults.</summary>
    IEnumerable<string> Keys { get; }

    IReadOnlyDictionary<string, IConfigValue> AllValues { get; }

    Task SetDefaultsAsync(IReadOnlyDictionary<string, object> defaults);

    /// <summary>Asks nobody while the last fetch is younger than that. The task fails when the fetch does.</summary>
    Task FetchAsync(TimeSpan cacheExpiration);

    /// <summary>False when what was fetched is active already.</summary>
    Task<bool> ActivateAsync();

    IConfigValue GetValue(string key);
}
