/*
 * Carries the facts of one ad step from a source to its listeners. The mediator, type and result
 * are fixed at construction, while Info and Error can be attached later. The values derived from
 * those two are computed on each read and fall back to zero or empty text while they are null.
 */
namespace Spindrift.PublisherSdk;

public sealed class MediationAdActionParams(string mediationName, AdType type, AdActionResultType result) : IMediationAdActionParams
{
    public string MediationName => mediationName;

    public AdType AdType => type;

    public AdActionResultType ActionResultType => result;

    /// <summary>
    /// The network's placement wins over the assigned one unless it is blank: with "menu" assigned
    /// and a blank Info.Placement, this returns "menu".
    /// </summary>
    public string Placement { get => string.IsNullOrWhiteSpace(Info?.Placement) ? field : Info.Placement; set; } = "";

    public string AdUnitId { get; set; } = "";

    public string CountryCode { get; set; } = "";

    /// <summary>What the network tells about the ad; null until one has loaded.</summary>
    public AdInfo? Info { get; set; }

    public AdError? Error { get; set; }

    public int ErrorCode => Error?.Code ?? 0;

    public string ErrorMessage => Error?.Message ?? "";

    public string AdNetworkName => Info?.NetworkName ?? "";

    public string CreativeId => Info?.CreativeIdentifier ?? "";

    /// <summary>
    /// A negative amount becomes 0, so -1 from a network is not passed on as a loss.
    /// </summary>
    public double Revenue => Math.Max(0, Info?.Revenue ?? 0);

    public string AdTypeName => type switch { AdType.RewardedVideo => "video", AdType.Interstitial => "interstitial", _ => "banner" };

    public string AdFormatName => type switch { AdType.RewardedVideo => "REWARDED", AdType.Interstitial => "INTER", _ => "BANNER" };

    public int RetryCount { get; private set; }

    public int ShowInSessionCount { get; private set; }

    public int ShowInLifetimeCount { get; private set; }

    /// <summary>
    /// Copies the current numbers, so later counting does not alter this record. Until this call
    /// the counts are 0.
    /// </summary>
    public void SetCounters(AdvertisingShowCounter counter) => (RetryCount, ShowInSessionCount, ShowInLifetimeCount) =
        (counter.RetryCounter.Count, counter.ShowInSessionCounter.Count, counter.ShowInLifetimeCounter.Count);

    public IReadOnlyDictionary<string, object> GetImpressionParameters() => new Dictionary<string, object>
    {
        ["adUnitId"] = AdUnitId, ["adFormat"] = AdFormatName, ["networkName"] = AdNetworkName, ["placement"] = Placement,
        ["revenue"] = Revenue, ["countryCode"] = CountryCode, ["networkPlacement"] = Info?.NetworkPlacement ?? "",
    };
}
