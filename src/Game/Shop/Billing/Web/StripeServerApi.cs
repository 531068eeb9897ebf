namespace Spindrift.Shop;

/// <summary>Calls the studio's server, which handles the checkout.</summary>
public sealed class StripeServerApi(IAuthorizationServerApi authServerApi, string hostUrl)
    : CommonAuthorizedServerApi(authServerApi, hostUrl)
{
    public void GetPrices(Action<JSONNode> successCallback, Action<ServerApiError> failCallback) =>
        SendAuthorizedRequest("/stripe/prices", RequestType.GET, successCallback, failCallback);

    public void VerifyCheckout(string sessionID, Action<JSONNode> successCallback, Action<ServerApiError> failCallback) =>
        SendAuthorizedRequest(
            "/stripe/verify-checkout?session_id=" + Uri.EscapeDataString(sessionID), RequestType.GET, successCallback, failCallback);

    /// <summary>Requests paid sessions that were never claimed.</summary>
    public void RedeemPurchases(Action<JSONNode> successCallback, Action<ServerApiError> failCallback) =>
        SendAuthorizedRequest("/stripe/redeem-purchases", RequestType.GET, successCallback, failCallback);
}
