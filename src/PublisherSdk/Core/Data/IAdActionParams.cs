namespace Spindrift.PublisherSdk;

/// <summary>The data of an ad event, filled in by the advertising module and read by the analytics.</summary>
public interface IAdActionParams
{
    AdType AdType { get; }

    AdActionResultType ActionResultType { get; }

    int ErrorCode { get; }

    string ErrorMessage { get; }

    string MediationName { get; }

    string AdNetworkName { get; }

    string Placement { get; }

    string CreativeId { get; }

    string AdTypeName { get; }

    int RetryCount { get; }

    int ShowInSessionCount { get; }

    int ShowInLifetimeCount { get; }

    /// <summary>Copies the three counts from the counter.</summary>
    void SetCounters(AdvertisingShowCounter counter);
}

public interface IMediationAdActionParams : IAdActionParams
{
    string AdUnitId { get; }

    string AdFormatName { get; }

    string CountryCode { get; }

    double Revenue { get; }

    IReadOnlyDictionary<string, object> GetImpressionParameters();
}

/// <summary>The data of an event about an ad for another game of the publisher.</summary>
public interface ICrossPromoAdActionParams : IAdActionParams
{
    string CreativeName { get; }

    string AppName { get; }

    string CampaignName { get; }

    string PlatformAppId { get; }

    string SourceType { get; }

    int Retry { get; }

    float Timeout { get; }
}
