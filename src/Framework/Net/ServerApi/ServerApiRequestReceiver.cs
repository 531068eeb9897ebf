/*
 * Passes the outcome of a network request, with its callbacks, to one of two delegates.
 */
namespace Spindrift.Framework;

/// <summary>Converts the status of a failed request into a <see cref="ServerApiError"/>.</summary>
public sealed class ServerApiRequestReceiver(
    ServerApiCallbacks callbacks, Action<ServerApiCallbacks, string?> onSuccessRequestDelegate,
    Action<ServerApiCallbacks, ServerApiError> onFailureRequestDelegate) : NetworkRequest.NetworkRequestResiver
{
    public void onSuccessRequest(NetworkRequest request, string? answer) => onSuccessRequestDelegate(callbacks, answer);

    /// <summary>
    /// The shared instances matter because errors are compared by reference:
    /// CommonAuthorizedServerApi logs in again only for NotAuthServerApiError itself. A status that
    /// no other arm matches keeps the response's own error and answer.
    /// </summary>
    public void onFailureRequest(NetworkRequest request, NetworkResponse response) =>
        onFailureRequestDelegate(callbacks, response.responseCode switch
        {
            (long)NetworkRequest.NetworkRequestError.I_AM_A_TEAPOT => BaseServerApi.IAmATeapotServerApiError,
            (long)NetworkRequest.NetworkRequestError.UNAUTHORIZED => BaseServerApi.NotAuthServerApiError,
            >= 500 => BaseServerApi.NetworkErrorServerApiError,
            _ => new ServerApiError(response.error, response.answer),
        });
}
