namespace Spindrift.Dormant;

/// <summary>Repeats a failed request a number of times, then calls back with the answer or the error.</summary>
public class ServerResponce(Action<string?, IServerError?> cb, int numRetries = -1) : NetworkRequest.NetworkRequestResiver
{
    public virtual void onSuccessRequest(NetworkRequest request, string? answer) => cb(answer, null);

    public virtual void onFailureRequest(NetworkRequest request, NetworkResponse response)
    {
        if (numRetries-- < 1) cb(null, new BaseServerError(response.error));
        else request.Retry();
    }
}
