/*
 * Subscribes to both login events on construction and drops both at the first answer, so only that
 * one counts. Callers wait for ReadyToCheck, which needs an answer and loaded levels, and then ask
 * CheckProgressLoadNecessity. A failed login ends the wait as well, but leaves _isLoggedIn false,
 * so no reload is requested.
 */
namespace Spindrift.Framework;

/// <summary>Detects at the first login of a launch whether this device has less progress than the server knows of.</summary>
public class BaseBrokenUserDataChecker
{
    readonly AbstractGEManager _geManager;
    bool _hasResult, _isLoggedIn, _forceReload;

    public BaseBrokenUserDataChecker(IAuthorizationServerApi? serverApi, AbstractGEManager geManager)
    {
        _geManager = geManager;
        serverApi?.LoginSuccessCompletedEvent += OnServerLoginCompleted;
        serverApi?.LoginFailedCompletedEvent += OnServerLoginFailed;
    }

    /// <summary>Number of completed levels known to the server.</summary>
    public int ServerRank { get; private set; }

    public ILevelManager LevelManager => _geManager.getLevelManager();

    public bool ReadyToCheck => _hasResult && LevelManager is { IsLoaded: true };

    public bool CheckProgressLoadNecessity() => _isLoggedIn && (_forceReload || IsUserDataBroken());

    /// <summary>
    /// The current level is not completed yet: at level 5 the player has completed 4, so a
    /// ServerRank of 5 means missing progress and 4 does not.
    /// </summary>
    protected virtual bool IsUserDataBroken() => LevelManager.GetUserLevel() - 1 < ServerRank;

    void OnServerLoginCompleted(IAuthorizationServerApi serverApi, JSONNode answer)
    {
        OnServerResponded(serverApi);
        (ServerRank, _forceReload, _isLoggedIn) = (answer.GetInt("rank", 0), answer.Member("shouldReload")?.AsBool ?? false, true);
    }

    void OnServerLoginFailed(IAuthorizationServerApi serverApi, ServerApiError error) => OnServerResponded(serverApi);

    void OnServerResponded(IAuthorizationServerApi serverApi)
    {
        _hasResult = true;
        serverApi.LoginSuccessCompletedEvent -= OnServerLoginCompleted;
        serverApi.LoginFailedCompletedEvent -= OnServerLoginFailed;
    }
}
