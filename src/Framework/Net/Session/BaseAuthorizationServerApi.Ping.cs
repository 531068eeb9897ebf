namespace Spindrift.Framework;

// Pings follow each other at their period, whatever becomes of them. One that is refused renews the token without anybody hearing of it.
public abstract partial class BaseAuthorizationServerApi
{
    NotScriptletTimer? _pingTimer;

    public event RequestSuccessCompletedDelegate<IAuthorizationServerApi>? PingSuccessCompletedEvent;

    public event RequestFailedCompletedDelegate<IAuthorizationServerApi>? PingFailedCompletedEvent;

    protected abstract void SendPingRequest(Action<string?> success, Action<NetworkResponse> fail);

    void RunPingTimer()
    {
        if (pingPeriod <= 0) return;
        if (_pingTimer is null) (_pingTimer = new NotScriptletTimer()).TimeOutEvent += OnPingTimer;
        _pingTimer.BeginCount(pingPeriod);
    }

    void StopPingTimer() => _pingTimer?.EndCount();

    void OnPingTimer(ITimer timer)
    {
        SendPingRequest(OnPingSuccessRequest, OnPingFailedRequest);
        timer.BeginCount(pingPeriod);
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
