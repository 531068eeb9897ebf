namespace Spindrift.Framework;

// Pings follow each other at their period, whatever becomes of them. One that is refused renews the token without anybody hearing of it.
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

    /// <summary>By real time: a clock that is set back must not hold the pings up.</summary>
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
