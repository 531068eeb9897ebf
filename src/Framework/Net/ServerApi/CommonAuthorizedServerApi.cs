namespace Spindrift.Framework;

/// <summary>A client whose requests wait for an open session. If the token is refused, the request is repeated after a new login.</summary>
public abstract class CommonAuthorizedServerApi(IAuthorizationServerApi authServerApi, string hostUrl) : BaseServerApi(hostUrl)
{
    public const float RELOGIN_ON_WAIT_TIMEOUT = 45;

    const float Glance = 0.1f, LongestPause = 5;

    /// <summary>Sends a request with the given callbacks. It may be called more than once.</summary>
    public delegate void DoAction(ServerApiCallbacks callbacks, object? args);

    protected IAuthorizationServerApi authServerApi { get; } = authServerApi;

    public bool IsAbleToRun => CheckAvailability();

    /// <param name="timeout">Seconds to wait for the session; 0 or less for no limit.</param>
    public void SendAuthorizedRequest(
        string route, RequestType requestType, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback, object? data = null,
        float timeout = -1)
    {
        var text = data is JSONClass document ? StrictJson.Write(document) : data?.ToString();
        WaitAndRun(
            (callbacks, _) => SendNetworkRequest(route, requestType, text, callbacks), new(successCallback, failCallback), null, timeout);
    }

    public void WaitAndRun(DoAction action, ServerApiCallbacks cbs, object? args = null, float timeout = -1)
    {
        if (CheckAvailability()) DoCheckedRun(action, cbs, args, Glance);
        else CoroutineRunner.ImmortalInstance?.Run(WaitForAuth(action, cbs, args, timeout, Glance));
    }

    protected virtual bool CheckAvailability() => authServerApi.CurrentSessionState == SessionState.Opened;

    IEnumerator WaitForAuth(DoAction action, ServerApiCallbacks cbs, object? args, float timeout, float pause)
    {
        double begun = Time.Real, asked = begun;
        var glance = Wait.RealSeconds(Glance);
        yield return Wait.RealSeconds(pause);
        while (!CheckAvailability())
        {
            if (timeout > 0 && Time.Real - begun > timeout)
            {
                cbs.fail?.Invoke(new ServerApiError("timeout", "wait timeout exceeded"));
                yield break;
            }
            if (Time.Real - asked > RELOGIN_ON_WAIT_TIMEOUT)
            {
                asked = Time.Real;
                LogInAgain();
            }
            yield return glance;
        }
        DoCheckedRun(action, cbs, args, pause);
    }

    /// <summary>
    /// Repeats a refused request after increasing pauses. A recent session does not log in again, so the server would otherwise be flooded.
    /// </summary>
    void DoCheckedRun(DoAction action, ServerApiCallbacks cbs, object? args, float pause)
    {
        action(cbs with { fail = Fail }, args);

        void Fail(ServerApiError error)
        {
            if (error != NotAuthServerApiError)
            {
                cbs.fail?.Invoke(error);
                return;
            }
            LogInAgain();
            CoroutineRunner.ImmortalInstance?.Run(WaitForAuth(action, cbs, args, -1, Math.Min(pause * 2, LongestPause)));
        }
    }

    void LogInAgain()
    {
        if (authServerApi.CurrentSessionState is SessionState.Closed or SessionState.Opened) authServerApi.Login(automatic: true);
    }
}
