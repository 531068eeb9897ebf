/*
 * Satisfies code that requires an authorisation service without contacting a server. The state is
 * constantly Closed, the user id is empty, and Login and Logout return without effect. Login
 * arguments are the one thing it remembers.
 */
namespace Spindrift.Dormant;

/// <summary>An authorisation service whose session never opens.</summary>
public sealed class FakeAuthorizationServerApi : IAuthorizationServerApi
{
    readonly Dictionary<string, string> _loginArgs = [];

    /// <summary>
    /// The empty accessors, here and below, drop the handler, so code that waits for either outcome
    /// of a login waits for ever.
    /// </summary>
    public event RequestSuccessCompletedDelegate<IAuthorizationServerApi>? LoginSuccessCompletedEvent { add { } remove { } }

    public event RequestFailedCompletedDelegate<IAuthorizationServerApi>? LoginFailedCompletedEvent { add { } remove { } }

    public event RequestSuccessCompletedDelegate<IAuthorizationServerApi>? PingSuccessCompletedEvent { add { } remove { } }

    public event RequestFailedCompletedDelegate<IAuthorizationServerApi>? PingFailedCompletedEvent { add { } remove { } }

    public event RequestSuccessCompletedDelegate<IAuthorizationServerApi>? LogoutSuccessCompletedEvent { add { } remove { } }

    public event Action<IAuthorizationServerApi>? UserIdChanged { add { } remove { } }

    public SessionState CurrentSessionState => SessionState.Closed;

    public string UserId => "";

    public void Login(bool automatic) { }

    public void Logout() { }

    /// <summary>
    /// Returns the live dictionary, not a copy: arguments added later appear in it, and the
    /// caller's changes stay.
    /// </summary>
    public Dictionary<string, string> GetLoginArguments() => _loginArgs;

    public void AddLoginArgument(string arg, string value) => _loginArgs[arg] = value;
}
