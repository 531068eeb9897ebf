namespace Spindrift.PublisherSdk;

/// <summary>Where the values in use come from.</summary>
public enum RemoteConfigStatus
{
    NotInitialized,

    /// <summary>Only the defaults of the build.</summary>
    Defaults,

    /// <summary>From a fetch that has just ended, or a live update.</summary>
    Remotes,

    /// <summary>From an earlier fetch.</summary>
    Cached,
}
