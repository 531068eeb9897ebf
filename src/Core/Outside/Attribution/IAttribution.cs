namespace Spindrift.Core;

/// <summary>
/// The service that knows which ad or link has brought a player, and is told what they are worth. It answers by its events, on the
/// main thread and never within the call.
/// </summary>
public interface IAttribution
{
    /// <summary>Where the player came from, as a JSON object. Once a launch.</summary>
    event Action<string>? ConversionDataSuccess;

    event Action<string>? ConversionDataFail;

    event Action<AttributedLink>? DeepLinkReceived;

    event Action<string>? InviteLinkGenerated, InviteLinkGeneratedFailure, CrossPromoLinkGenerated;

    /// <summary>The status and the words with which its server has answered the start.</summary>
    event Action<int, string>? RequestResponse;

    /// <summary>By which it knows this copy of the game; empty where it may keep none.</summary>
    string Id { get; }

    void Init(string devKey, string appId, bool isDebug);

    /// <summary>What the player allows from now on. Until this is first said they allow nothing.</summary>
    void SetConsent(Consent given);

    void Start();

    void SendEvent(string name, IReadOnlyDictionary<string, string> values);

    void LogAdRevenue(AdRevenueData revenue, IReadOnlyDictionary<string, string>? additional = null);

    void RecordCrossPromoteImpression(string appId, string campaign, IReadOnlyDictionary<string, string> parameters);

    void AttributeAndOpenStore(string appId, string campaign, IReadOnlyDictionary<string, string> parameters);

    void ValidateAndSendInAppPurchase(bool isSubscription, string purchaseToken, string productId);

    /// <summary>For a purchase that the store has signed.</summary>
    void ValidateAndSendInAppPurchase(string publicKey, string signature, string purchaseData, string price, string currency) { }

    /// <summary>By which the studio's server knows the player.</summary>
    void SetCustomerUserId(string id) { }

    /// <summary>Goes along with every event from now on.</summary>
    void SetAdditionalData(IReadOnlyDictionary<string, string> data) { }

    /// <summary>From now on it hears of purchases from the store itself, and reports them.</summary>
    void StartObservingTransactions(bool isSandbox);
}

public sealed record AdRevenueData(
    string MonetizationNetwork, MediationNetwork MediationNetwork, string CurrencyIso4217Code, double EventRevenue);

public enum MediationNetwork
{
    Custom,
    ApplovinMax,
}
