namespace Spindrift.Ads;

public enum AdsResult
{
    Finished = 0,
    Failed = 1,
    Skipped = 2,
    NoAd = 3,
}

/// <summary>How a request for an ad has ended. Only a finished ad earns a reward.</summary>
public sealed record AdShowResult(string location, AdsResult result, int errorCode, string? errorDescription, string? adNetwork)
{
    public const int ERROR_CODE_UNKNOWN = -1;
    public const string ERROR_DESCRIPTION_UNKNOWN = "Unknown", NO_NETWORK = "no_network";

    public AdShowResult(string location, AdsResult result, string? adNetwork = "")
        : this(location, result, ERROR_CODE_UNKNOWN, ERROR_DESCRIPTION_UNKNOWN, adNetwork) { }

    public bool IsFinished => result == AdsResult.Finished;

    public static AdShowResult NotAvailable(string location) =>
        new(location, AdsResult.NoAd, ERROR_CODE_UNKNOWN, "Not available", NO_NETWORK);

    /// <summary>Creates a failure that was not reported by an ad network.</summary>
    public static AdShowResult Failure(string location, string why, string network = NO_NETWORK) =>
        new(location, AdsResult.Failed, ERROR_CODE_UNKNOWN, why, network);
}
