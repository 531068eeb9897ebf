namespace Spindrift.PublisherSdk;

/// <summary>What comes with every step of an ad: the advertising module writes it, the analytics read it.</summary>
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

    /// <summary>Copies its three counts.</summary>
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

/// <summary>Of an ad for another game of the publisher.</summary>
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
