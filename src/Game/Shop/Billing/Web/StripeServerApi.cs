namespace Spindrift.Shop;

/// <summary>The studio's server stands between the game and the checkout.</summary>
public sealed class StripeServerApi(IAuthorizationServerApi authServerApi, string hostUrl)
    : CommonAuthorizedServerApi(authServerApi, hostUrl)
{
    public void GetPrices(Action<JSONNode> successCallback, Action<ServerApiError> failCallback) =>
        SendAuthorizedRequest("/stripe/prices", RequestType.GET, successCallback, failCallback);

    public void VerifyCheckout(string sessionID, Action<JSONNode> successCallback, Action<ServerApiError> failCallback) =>
        SendAuthorizedRequest(
            "/stripe/verify-checkout?session_id=" + Uri.EscapeDataString(sessionID), RequestType.GET, successCallback, failCallback);

    /// <summary>The paid sessions that nobody has asked about.</summary>
    public void RedeemPurchases(Action<JSONNode> successCallback, Action<ServerApiError> failCallback) =>
        SendAuthorizedRequest("/stripe/redeem-purchases", RequestType.GET, successCallback, failCallback);
}
