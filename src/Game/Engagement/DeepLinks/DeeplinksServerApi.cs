namespace Spindrift.Engagement;

/// <summary>Asks the game server for the meaning of a link, and reports that the player has used it.</summary>
public sealed class DeeplinksServerApi(IAuthorizationServerApi authServerApi, string hostUrl)
    : CommonAuthorizedServerApi(authServerApi, hostUrl)
{
    const int LongestId = 64;

    public static JSONNode DebugFakeAnswerGift() => StrictJson.ReadObject("""
        {"typeOf":"gift","popup":"DeepLinkPopups/GiftDeepLink",
         "modifications":[{"resource":"boostHammer","count":1},{"resource":"gold","count":500},{"resource":"horn","count":1}]}
        """)!;

    public static JSONNode DebugFakeAnswerOffer() => StrictJson.ReadObject("""
        {"typeOf":"offer","name":"halloween","popupName":"OfferHalloween/OfferHalloween",
         "productNames":[{"product":"offer_hwo1","fullPriceProduct":""},{"product":"offer_hwo2","fullPriceProduct":""},
                         {"product":"offer_hwo3","fullPriceProduct":""}],
         "startDateTime":"2019-11-01 00:00:00","endDateTime":"2019-12-01 00:00:00","durationSeconds":172800,"requiredLevel":24}
        """)!;

    public static JSONNode DebugFakeAnswerPlayNow() => new JSONClass { ["typeOf"] = "playNow" };

    /// <summary>Whether a text is a valid id. It becomes part of a request's path, so it must not be able to change that.</summary>
    public static bool IsId(string? id) =>
        id is { Length: > 0 and <= LongestId } && id.All(static c => char.IsAsciiLetterOrDigit(c) || c is '-' or '_');

    public void GetDeepLinkInfo(Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback, string? id) =>
        SendAuthorizedRequest($"/deeplink/:{PathOf(id)}", RequestType.GET, successCallback, failCallback);

    public void MarkDeepLinkAsUsed(Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback, string? id) =>
        SendAuthorizedRequest($"/deeplink/{PathOf(id)}", RequestType.POST, successCallback, failCallback);

    static string PathOf(string? id) => $"{Uri.EscapeDataString(DeviceIDHelper.Get())}/{(IsId(id) ? id : "")}";
}
