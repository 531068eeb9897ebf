/*
 * Sends one request and reports its outcome to a receiver. send picks the headers, Prepare builds
 * the transfer in the background, RequestFinished turns the result into a NetworkResponse, and
 * Deliver chooses the receiver's method. The parameters are handed along this path as an argument,
 * so each answer reaches the receiver it was sent with. The field keeps only the latest ones, for
 * Retry and the properties.
 */
namespace Spindrift.Framework;

/// <summary>A request to a server, with a form or a document as its body. The receiver is called exactly once.</summary>
public class NetworkRequest(IReadOnlyDictionary<string, string> headers)
{
    /// <summary>
    /// Passed to the transfer as its StallSeconds. A transfer that ends as aborted is reported with
    /// the status Aborted.
    /// </summary>
    public const float HANG_REQUEST_TIMEOUT = 20;

    /// <summary>How long quitting the game waits for its last requests.</summary>
    static readonly TimeSpan s_farewell = TimeSpan.FromSeconds(2);

    /// <summary>The status of a cancelled request.</summary>
    public const int Aborted = 499;

    public enum NetworkRequestError
    {
        UNKNOWN = 0,
        UNAUTHORIZED = 401,
        I_AM_A_TEAPOT = 418,
    }

    public interface NetworkRequestResiver
    {
        /// <summary>
        /// The answer is null if the body was empty.
        /// </summary>
        void onSuccessRequest(NetworkRequest request, string? answer);

        void onFailureRequest(NetworkRequest request, NetworkResponse response);
    }

    /// <param name="DontUseLegacy">Sends the field "data" as the body, with the real verb. Otherwise all requests but GET are sent as a
    /// POST form.</param>
    public sealed record SendParams(
        string? Url, Dictionary<string, string>? PostParams, NetworkRequestResiver? Resiver, string Verb = "POST",
        bool DontUseLegacy = false);

    /// <summary>
    /// A copy, so headers added to the manager later do not change a request that already exists.
    /// </summary>
    readonly Dictionary<string, string> _headers = new(headers);
    SendParams? _sendParams;

    public static string logFileName => PersistentDataPathProvider.persistentDataPath + "/network_logs.txt";

    public string? url => _sendParams?.Url;

    public NetworkRequestResiver? resiver => _sendParams?.Resiver;

    public void send(string? url, NetworkRequestResiver? resiver) => send(url, null, resiver);

    /// <summary>
    /// Copies the form, because the body is built later on another thread and the caller may change
    /// its dictionary meanwhile. The overload with SendParams keeps the dictionary it is given.
    /// </summary>
    public void send(
        string? url, Dictionary<string, string>? postParams = null, NetworkRequestResiver? resiver = null, string requestType = "POST",
        bool dontUseLegacy = false) =>
        send(new SendParams(url, postParams is null ? null : new(postParams), resiver, requestType, dontUseLegacy));

    public void send(SendParams sendParams)
    {
        _sendParams = sendParams;
        // Without an address nothing is sent, and the receiver is called before this method
        // returns.
        if (sendParams.Url is null)
        {
            DebugConsole.Log("url == null!");
            Deliver(sendParams, new NetworkResponse());
            return;
        }
        // A paused game may not get another frame, so the background thread sends the request itself.
        var (headers, isPaused) = (NetworkRequestManager.HeadersFor(sendParams.Url, _headers), Game.Current.IsPaused);
        // The first delegate works in the background, and the second continues with its result.
        // Headers and pause state were read before, so both belong to the moment of the call.
        Game.Current.MainThread.Work(() =>
        {
            var transfer = Prepare(sendParams, headers);
            // In a paused game the transfer is sent here and waited for, for two seconds at most.
            // Otherwise it is returned unsent.
            return isPaused ? transfer?.SendAndWait(s_farewell) : transfer;
        }, transfer =>
        {
            // Null means that preparing failed, a finished transfer was already sent during the
            // pause, and any other still has to be sent. Each branch leads to Deliver, so the
            // receiver hears of every case.
            if (transfer is null) Deliver(sendParams, new NetworkResponse { error = "The request could not be prepared" });
            else if (transfer.IsDone) RequestFinished(sendParams, transfer);
            else transfer.Send(_ => RequestFinished(sendParams, transfer));
        });
    }

    /// <summary>
    /// Sends the latest parameters again, with the same receiver, and throws if there are none.
    /// </summary>
    public void Retry() => send(_sendParams ?? throw new InvalidOperationException("Nothing was sent yet"));

    /// <summary>Prepares the request on a background thread, since bodies can be long.</summary>
    static WebTransfer? Prepare(SendParams sent, Dictionary<string, string> headers)
    {
        try
        {
            if (DebugModel.EnablePlinthLogs) DebugConsole.Log(NetworkLog.Request(sent.Url!, headers, sent.PostParams));
            // Decides verb and body together: a plain GET stays a GET without a body, a PUT
            // becomes a POST form, and a PUT with DontUseLegacy stays a PUT with JSON.
            var isPlainGet = sent is { Verb: "GET", DontUseLegacy: false };
            return new WebTransfer(sent.Url!)
            {
                Verb = isPlainGet || sent.DontUseLegacy ? sent.Verb : "POST",
                Headers = headers,
                Body = isPlainGet ? null : BodyOf(sent),
                ContentType = sent.DontUseLegacy ? WebTransfer.JsonType : WebTransfer.FormType,
                StallSeconds = HANG_REQUEST_TIMEOUT,
            };
        }
        catch (Exception e)
        {
            // The exception ends here as null, so that the continuation still runs and can report
            // a failure to the receiver.
            Log.Exception(e);
            return null;
        }
    }

    /// <summary>
    /// With DontUseLegacy, a missing or empty "data" field is sent as "{}", so the body is still
    /// valid JSON. If the serializer returns null, the body is empty.
    /// </summary>
    static byte[] BodyOf(SendParams sent) => sent.DontUseLegacy && string.IsNullOrEmpty(sent.PostParams?.GetValueOrDefault("data"))
        ? [.. "{}"u8]
        : StringTools.EscapeAndSerialize(sent.PostParams, sent.DontUseLegacy) ?? [];

    void RequestFinished(SendParams sent, WebTransfer transfer)
    {
        if (transfer.IsAborted) DebugConsole.Log($"Aborting request due to timeout, downloaded {transfer.BytesReceived}", LogLevel.Error);
        // Reading the text and writing the log happen in the background, since answers can be
        // long; only the finished response goes on to Deliver.
        Game.Current.MainThread.Work(
            () =>
            {
                // An aborted transfer gets 499 in place of its own status, which NetworkLog then
                // treats as an error, being at least 400.
                var response = new NetworkResponse
                {
                    responseCode = transfer.IsAborted ? Aborted : transfer.Status,
                    answer = transfer.Bytes.Length > 0 ? transfer.Text : null,
                    error = transfer.Error,
                    responseHeaders = transfer.AnswerHeaders,
                };
                NetworkLog.Write(transfer.Url, response);
                return response;
            },
            response => Deliver(sent, response));
    }

    /// <summary>
    /// A request without a receiver ends here silently.
    /// </summary>
    void Deliver(SendParams sent, NetworkResponse response)
    {
        if (response.IsSuccess) sent.Resiver?.onSuccessRequest(this, response.answer);
        else sent.Resiver?.onFailureRequest(this, response);
    }
}
