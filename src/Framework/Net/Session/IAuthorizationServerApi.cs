namespace Spindrift.Framework;

public enum SessionState
{
    Opening = 0,
    Opened = 1,
    Closing = 2,
    Closed = 3,

    /// <summary>Logged in after a merge; the player's progress is being loaded anew.</summary>
    WaitingForSync = 4,
}

public delegate void RequestSuccessCompletedDelegate<in T>(T sender, JSONNode answer);

public delegate void RequestFailedCompletedDelegate<in T>(T sender, ServerApiError error);

/// <summary>The session with the game server, on which every authorized request waits.</summary>
public interface IAuthorizationServerApi : IServerApi
{
    /// <summary>With the server's answer; with an empty one when an automatic login was skipped as too soon.</summary>
    event RequestSuccessCompletedDelegate<IAuthorizationServerApi>? LoginSuccessCompletedEvent;

    event RequestFailedCompletedDelegate<IAuthorizationServerApi>? LoginFailedCompletedEvent;

    event RequestSuccessCompletedDelegate<IAuthorizationServerApi>? PingSuccessCompletedEvent;

    event RequestFailedCompletedDelegate<IAuthorizationServerApi>? PingFailedCompletedEvent;

    event RequestSuccessCompletedDelegate<IAuthorizationServerApi>? LogoutSuccessCompletedEvent;

    event Action<IAuthorizationServerApi>? UserIdChanged;

    SessionState CurrentSessionState { get; }

    /// <summary>Null until the server has told it.</summary>
    string? UserId { get; }

    void Login(bool automatic);

    /// <summary>Closes the session on this side. Throws while a login is under way.</summary>
    void Logout();

    /// <summary>The live map of what every login carries besides the description of the device.</summary>
    Dictionary<string, string> GetLoginArguments();

    void AddLoginArgument(string arg, string value);
}
