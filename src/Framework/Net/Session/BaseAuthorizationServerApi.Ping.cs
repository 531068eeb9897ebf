namespace Spindrift.Framework;

// Sends pings at a fixed interval, whether or not they succeed. If one is refused, the token is renewed in the background.
public abstract partial class BaseAuthorizationServerApi
{
    Routine? _pingTimer;

    public event RequestSuccessCompletedDelegate<IAuthorizationServerApi>? PingSuccessCompletedEvent;

    public event RequestFailedCompletedDelegate<IAuthorizationServerApi>? PingFailedCompletedEvent;

    protected abstract void SendPingRequest(Action<string?> success, Action<NetworkResponse> fail);

    void RunPingTimer()
    {
        StopPingTimer();
        if (pingPeriod > 0) _pingTimer = CoroutineRunner.ImmortalInstance?.Run(Ping());
    }

    void StopPingTimer() => _pingTimer?.Stop();

    /// <summary>Waits by real time, since the clock may be set back.</summary>
    IEnumerator Ping()
    {
        var period = Wait.RealSeconds(pingPeriod);
        while (true)
        {
            yield return period;
            SendPingRequest(OnPingSuccessRequest, OnPingFailedRequest);
        }
    }

    void OnPingSuccessRequest(string? answer)
    {
        if (CurrentSessionState == SessionState.Opened)
            ProcessAnswer(answer, json => Tell(PingSuccessCompletedEvent, json), OnPingFailedCompleted);
    }

    void OnPingFailedRequest(NetworkResponse response)
    {
        if (CurrentSessionState != SessionState.Opened) return;
        if (response.responseCode != (long)NetworkRequest.NetworkRequestError.UNAUTHORIZED)
        {
            OnPingFailedCompleted(NetworkErrorServerApiError);
            return;
        }
        _reLoggingIn = true;
        RequestLogin(MergeDirection.NoMerge, static _ => { });
    }

    void OnPingFailedCompleted(ServerApiError error) => Events.Each(PingFailedCompletedEvent, listener => listener(this, error));
}
