namespace Spindrift.Core;

/// <summary>
/// The service that knows which ad or link has brought a player, and is told of their purchases. It
/// answers through its events, on the main thread and never within the call.
/// </summary>
public interface IAttribution
{
    /// <summary>Raised once per launch with the player's origin, as a JSON object.</summary>
    event Action<string>? ConversionDataSuccess;

    event Action<string>? ConversionDataFail;

    event Action<AttributedLink>? DeepLinkReceived;

    event Action<string>? InviteLinkGenerated, InviteLinkGeneratedFailure, CrossPromoLinkGenerated;

    /// <summary>Raised with the status and message of its server's answer to the start.</summary>
    event Action<int, string>? RequestResponse;

    /// <summary>Its id for this installation of the game; empty where it may not store one.</summary>
    string Id { get; }

    void Init(string devKey, string appId, bool isDebug);

    /// <summary>Sets what the player allows from now on. Until the first call nothing is allowed.</summary>
    void SetConsent(Consent given);

    void Start();

    void SendEvent(string name, IReadOnlyDictionary<string, string> values);

    void LogAdRevenue(AdRevenueData revenue, IReadOnlyDictionary<string, string>? additional = null);

    void RecordCrossPromoteImpression(string appId, string campaign, IReadOnlyDictionary<string, string> parameters);

    void AttributeAndOpenStore(string appId, string campaign, IReadOnlyDictionary<string, string> parameters);

    void ValidateAndSendInAppPurchase(bool isSubscription, string purchaseToken, string productId);

    /// <summary>Reports a purchase that the store has signed.</summary>
    void ValidateAndSendInAppPurchase(string publicKey, string signature, string purchaseData, string price, string currency) { }

    /// <summary>Sets the id by which the studio's server knows the player.</summary>
    void SetCustomerUserId(string id) { }

    /// <summary>Sets data that is sent with every later event.</summary>
    void SetAdditionalData(IReadOnlyDictionary<string, string> data) { }

    /// <summary>Lets it receive purchases from the store directly, and report them.</summary>
    void StartObservingTransactions(bool isSandbox);
}

public sealed record AdRevenueData(
    string MonetizationNetwork, MediationNetwork MediationNetwork, string CurrencyIso4217Code, double EventRevenue);

public enum MediationNetwork
{
    Custom,
    ApplovinMax,
}
