namespace Spindrift.Core;

/// <summary>The result of the last fetch of the remote config.</summary>
public interface IConfigInfo
{
    /// <summary>The time of the last successful fetch, in UTC; the Unix epoch when there was none.</summary>
    DateTime FetchTime { get; }

    LastFetchStatus LastFetchStatus { get; }

    FetchFailureReason LastFetchFailureReason { get; }
}

public enum LastFetchStatus
{
    Success = 0,
    Failure = 1,
    Pending = 2,
}

public enum FetchFailureReason
{
    /// <summary>No failure.</summary>
    Invalid = 0,
    Throttled = 1,
    Error = 2,
}
