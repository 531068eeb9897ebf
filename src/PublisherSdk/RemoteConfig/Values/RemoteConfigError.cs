namespace Spindrift.PublisherSdk;

public sealed record RemoteConfigError(ErrorType ErrorType, string Log);

public enum ErrorType
{
    FetchFailed,
    FetchPending,
    ActivationFailed,
    Cancelled,
    Timeout,
    Other,
}
