/*
 * Posts the session's numbers as a JSON object with one-letter keys through the authorized base
 * class. ServerStatAdsManager waits for the returned request and reads the answer from it.
 */
namespace Spindrift.Ads;

public sealed class ServerStatAdsServerApi(IAuthorizationServerApi authServerApi, string hostUrl)
    : CommonAuthorizedServerApi(authServerApi, hostUrl)
{
    public AsyncJsonServerRequest RequestStateInfo(ServerStatAdsManager.State s) => new((success, failure) =>
        SendAuthorizedRequest("/ad-model/state/info", RequestType.POST, success, failure, new JSONClass
        {
            ["s"] = new JSONData(s.sessionNumber),
            ["l"] = new JSONData(s.levelsPlayed),
            ["r"] = new JSONData(s.rewardedAdsShown),
            ["i"] = new JSONData(s.interstitialAdsShown),
        }));
}
