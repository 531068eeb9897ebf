namespace Spindrift.Framework;

public enum SessionState
{
    Opening = 0,
    Opened = 1,
    Closing = 2,
    Closed = 3,

    /// <summary>Logged in after a merge, while the player's progress is loaded again.</summary>
    WaitingForSync = 4,
}

public delegate void RequestSuccessCompletedDelegate<in T>(T sender, JSONNode answer);

public delegate void RequestFailedCompletedDelegate<in T>(T sender, ServerApiError error);

/// <summary>The session with the game server. Authorised requests wait until it is open.</summary>
public interface IAuthorizationServerApi : IServerApi
{
    /// <summary>
    /// Raised with the server's answer; with an empty one if an automatic login was skipped because the last was too recent.
    /// </summary>
    event RequestSuccessCompletedDelegate<IAuthorizationServerApi>? LoginSuccessCompletedEvent;

    event RequestFailedCompletedDelegate<IAuthorizationServerApi>? LoginFailedCompletedEvent;

    event RequestSuccessCompletedDelegate<IAuthorizationServerApi>? PingSuccessCompletedEvent;

    event RequestFailedCompletedDelegate<IAuthorizationServerApi>? PingFailedCompletedEvent;

    event RequestSuccessCompletedDelegate<IAuthorizationServerApi>? LogoutSuccessCompletedEvent;

    event Action<IAuthorizationServerApi>? UserIdChanged;

    SessionState CurrentSessionState { get; }

    /// <summary>The player's id on the server; null until it is known.</summary>
    string? UserId { get; }

    void Login(bool automatic);

    /// <summary>Closes the session on this device. Throws while a login is in progress.</summary>
    void Logout();

    /// <summary>
    /// Additional arguments for every login, besides the description of the device. Changes to the returned map take effect.
    /// </summary>
    Dictionary<string, string> GetLoginArguments();

    void AddLoginArgument(string arg, string value);
}
