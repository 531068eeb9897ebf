/*
 * Names ad types as single bits, so 5 stands for RewardedVideo with Banner, and the outcomes of ad
 * actions.
 */
namespace Spindrift.PublisherSdk;

[Flags]
public enum AdType
{
    None = 0,
    RewardedVideo = 1,
    Interstitial = 2,
    Banner = 4,
}

public enum AdActionResultType
{
    Unknown = -1,
    Error = 0,
    Success = 1,
    Skip = 2,
    NoInternet = 3,
    NotAvailable = 4,
}
