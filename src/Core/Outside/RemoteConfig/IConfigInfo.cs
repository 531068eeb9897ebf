namespace Spindrift.Core;

/// <summary>How the fetching of the remote config has gone.</summary>
public interface IConfigInfo
{
    /// <summary>Of the last one that went well, in UTC; the Unix epoch when none has.</summary>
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
    /// <summary>There was no failure.</summary>
    Invalid = 0,
    Throttled = 1,
    Error = 2,
}
