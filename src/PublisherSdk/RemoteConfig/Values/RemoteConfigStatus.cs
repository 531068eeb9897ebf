namespace Spindrift.PublisherSdk;

/// <summary>How fresh the values in use are.</summary>
public enum RemoteConfigStatus
{
    NotInitialized,

    /// <summary>Only what the build has shipped.</summary>
    Defaults,

    /// <summary>Of a fetch that has just ended, or of a live update.</summary>
    Remotes,

    /// <summary>Of an earlier fetch.</summary>
    Cached,
}
