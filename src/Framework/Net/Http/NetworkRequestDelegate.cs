/*
 * Adapts two callbacks to the receiver interface and drops the request argument. Both are invoked
 * without a null check, so both are required.
 */
namespace Spindrift.Framework;

/// <summary>A receiver that consists of two callbacks.</summary>
public sealed class NetworkRequestDelegate(Action<string?> onSuccessRequestDelegate, Action<NetworkResponse> onFailureRequestDelegate)
    : NetworkRequest.NetworkRequestResiver
{
    public void onSuccessRequest(NetworkRequest request, string? answer) => onSuccessRequestDelegate(answer);

    public void onFailureRequest(NetworkRequest request, NetworkResponse response) => onFailureRequestDelegate(response);
}
