namespace Spindrift.Framework;

/// <summary>Sends requests to the game server, and reads its answers.</summary>
public class BaseServerApi(string hostUrl) : IServerApi
{
    public const string ErrorJsonField = "error", ErrorTypeJsonField = "type", ErrorDescriptionJsonField = "description";

    // These errors are compared by reference.
    public static ServerApiError EmptyAnswerServerApiError { get; } = new("", "answer is null or empty string");

    public static ServerApiError BadAnswerServerApiError { get; } = new("", "answer is not json");

    public static ServerApiError NetworkErrorServerApiError { get; } = new("", "network error");

    public static ServerApiError NotAuthServerApiError { get; } = new("", "not auth");

    public static ServerApiError IAmATeapotServerApiError { get; } = new("", "I'm a teapot");

    protected string hostUrl { get; } = hostUrl;

    /// <summary>Calls one of the callbacks. An answer with an "error" counts as failed, whatever its status.</summary>
    public static void ProcessAnswer(string? answer, Action<JSONNode>? onSuccessCallback, Action<ServerApiError>? onFailCallback)
    {
        if (string.IsNullOrEmpty(answer))
        {
            onFailCallback?.Invoke(EmptyAnswerServerApiError);
            return;
        }
        Game.Current.MainThread.Work(() => Parse(answer), node =>
        {
            if (node == null) onFailCallback?.Invoke(BadAnswerServerApiError);
            else if (JSON.IsNull(node, ErrorJsonField)) onSuccessCallback?.Invoke(node);
            else onFailCallback?.Invoke(ErrorOf(node[ErrorJsonField]));
        });
    }

    protected static void OnSuccessRequest(ServerApiCallbacks cb, string? answer) => ProcessAnswer(answer, cb.success, cb.fail);

    protected static void OnFailedRequest(ServerApiCallbacks cb, ServerApiError error) => cb.fail?.Invoke(error);

    /// <summary>Sends a request: GET without the data, all others as a POST form. The two handlers are optional.</summary>
    protected void SendNetworkRequest(
        string urlPath, RequestType requestType, string? data, ServerApiCallbacks callbacks,
        Action<ServerApiCallbacks, string?>? onSuccessRequestCallback = null,
        Action<ServerApiCallbacks, ServerApiError>? onFailedRequestCallback = null, bool dontUseLegacy = false)
    {
        var receiver = new ServerApiRequestReceiver(
            callbacks, onSuccessRequestCallback ?? OnSuccessRequest, onFailedRequestCallback ?? OnFailedRequest);
        Send(urlPath, requestType, data, receiver, requestType.ToString(), dontUseLegacy);
    }

    /// <summary>Sends a POST form, and passes on the answer unchanged.</summary>
    protected void SendNetworkRequest(
        string urlPath, RequestType requestType, string? data, Action<string?> onSuccessRequestCallback,
        Action<NetworkResponse> onFailedRequestCallback) =>
        Send(urlPath, requestType, data, new NetworkRequestDelegate(onSuccessRequestCallback, onFailedRequestCallback), "POST", false);

    /// <summary>Posts a form with these fields instead of the data.</summary>
    protected void PostForm(string urlPath, Dictionary<string, string> fields, ServerApiCallbacks callbacks) =>
        NetworkRequestManager.getInstance().getNetworkRequestInstance().send(
            hostUrl + urlPath, new Dictionary<string, string>(fields) { ["_method"] = "POST" },
            new ServerApiRequestReceiver(callbacks, OnSuccessRequest, OnFailedRequest), "POST", false);

    /// <summary>
    /// Parses an answer that is a complete object or array; otherwise null. The lenient parser would accept a truncated answer or a web
    /// page.
    /// </summary>
    static JSONNode? Parse(string answer) => StrictJson.Read(answer) is var read && read is JSONClass or JSONArray ? read : null;

    static ServerApiError ErrorOf(JSONNode error) => new(error.TextAt(ErrorTypeJsonField), error.TextAt(ErrorDescriptionJsonField));

    void Send(string path, RequestType type, string? data, NetworkRequest.NetworkRequestResiver receiver, string verb, bool dontUseLegacy)
    {
        var form = new Dictionary<string, string> { ["_method"] = type.ToString().ToLowerInvariant() };
        if (!string.IsNullOrEmpty(data)) form["data"] = data;
        NetworkRequestManager.getInstance().getNetworkRequestInstance().send(hostUrl + path, form, receiver, verb, dontUseLegacy);
    }
}

public enum RequestType
{
    GET = 0,
    POST = 1,
    PUT = 2,
    DELETE = 3,
}
