/*
 * Supplies the requests behind the session's states: POST logs in, DELETE logs out, and PUT sends
 * a ping. LoginBody builds the login document from the added arguments, the device and the merge
 * direction. The token of a successful login is kept in the shared headers of
 * NetworkRequestManager until a logout removes it.
 */
using System.Globalization;

namespace Spindrift.Framework;

/// <summary>The game's session: logs in with a description of the device, and adds the token to the headers of all requests.</summary>
public class CommonAuthorizationServerApi(string deviceId, float pingPeriod, string hostUrl, string? installReferrer)
    : BaseAuthorizationServerApi(pingPeriod, hostUrl)
{
    /// <summary>Preference with the account that the player has signed in to. Devices with the same account share one player.</summary>
    public const string AccountKey = "apple_id";

    const string Route = "/mobile/auth";

    protected override void SendLoginRequest(Action<string?> success, Action<NetworkResponse> fail, MergeDirection mergeDirection) =>
        SendNetworkRequest(Route, RequestType.POST, StrictJson.Write(LoginBody(mergeDirection)), success, fail);

    protected override void SendLogoutRequest(Action<string?> success, Action<NetworkResponse> fail)
    {
        DebugConsole.Log($"Sending Logout request \n successCallback{success.Target}.{success.Method.Name}");
        SendNetworkRequest(Route, RequestType.DELETE, null, success, fail);
    }

    protected override void SendPingRequest(Action<string?> success, Action<NetworkResponse> fail) =>
        SendNetworkRequest("/ping", RequestType.PUT, null, success, fail);

    protected override void OnLoginSuccessCompleted(JSONNode answerJson)
    {
        // Without a token no request could be authorised, so this counts as a failed login; the
        // state becomes Closed and no retry is scheduled.
        if (JSON.IsNull(answerJson, "token"))
        {
            OnLoginFailedCompleted(new ServerApiError("", "answerJson has not token field"));
            return;
        }
        // Must precede the base call, which opens the session or starts the reload: requests sent
        // from then on need the new token.
        NetworkRequestManager.getInstance().AddHeader(NetworkRequestManager.Authorization, "Bearer " + answerJson["token"].Value);
        base.OnLoginSuccessCompleted(answerJson);
    }

    protected override void OnLogoutSuccessCompleted(JSONNode answerJson)
    {
        // Removed before the base class tells the listeners, so that a request they send does not
        // carry the old token.
        NetworkRequestManager.getInstance().headers.Remove(NetworkRequestManager.Authorization);
        base.OnLogoutSuccessCompleted(answerJson);
    }

    JSONClass LoginBody(MergeDirection direction)
    {
        var machine = Game.Current.Devices.Machine;
        var screen = D.I<DeviceStatus>();
        var body = new JSONClass();
        // Copied first, so that the values below win: an added "deviceId" is replaced, while an
        // added "installReferrer" survives if the constructor got none.
        foreach (var (key, value) in GetLoginArguments()) body[key] = value;
        body["deviceId"] = deviceId;
        body["UTCOffset"] = Number(TimeUtils.UTCOffset());
        body["version"] = ApplicationHelper.Version;
        body["clientMergeAware"] = new JSONData(true);
        body["ads_id"] = AdvertisementIDHelper.AdvertisementID;
        body["apple_id"] = Preferences.GetText(AccountKey);
        if (DeviceIDHelper.GetAndroidID() is { Length: > 0 } phone) body["android_id"] = phone;
        // Absent from an ordinary login; present in the second one, after the server has asked for
        // a merge.
        if (direction != MergeDirection.NoMerge)
            body["mergeDirection"] = direction == MergeDirection.UseServer ? "use_server" : "use_device";
        if (!string.IsNullOrEmpty(installReferrer)) body["installReferrer"] = installReferrer;
        body["device_model"] = machine.Model;
        body["memory"] = Number(machine.SystemMemoryMB);
        body["os"] = machine.OperatingSystem;
        // Without a DeviceStatus the three screen values are sent as "0".
        body["screen_width"] = Number(screen?.Resolution.X ?? 0);
        body["screen_height"] = Number(screen?.Resolution.Y ?? 0);
        body["screen_size"] = Number(screen?.ScreenSizeInInches ?? 0);
        return body;

        // Keeps the decimal point in every language: 6.1 becomes "6.1", not "6,1".
        static string Number(float value) => value.ToString(CultureInfo.InvariantCulture);
    }
}
