namespace Spindrift.Core;

/// <summary>A service that knows players and stores their best scores in tables. Callbacks come later, on the main thread.</summary>
public interface IGameServicesClient
{
    /// <summary>The signed-in player, or null.</summary>
    ServiceUser? LocalUser { get; }

    /// <summary>Must be called before anything else. It may be called again.</summary>
    void Activate();

    void SignInSilently(Action<SignInStatus> done);

    /// <summary>Signs the player in with the service's dialog.</summary>
    void SignInManually(Action<SignInStatus> done);

    /// <summary>Reports a score. It counts for every span in which it is the player's best.</summary>
    void ReportScore(long score, string tableId, Action<bool> done);

    void LoadScores(ScoreQuery query, Action<ScorePage?> done);

    /// <summary>Loads players by id. Unknown ids are left out.</summary>
    void LoadUsers(IReadOnlyList<string> ids, Action<IReadOnlyList<ServiceUser>> done);
}

/// <summary>A service that provides players' pictures under addresses of its own.</summary>
public interface IPictureHost
{
    /// <summary>
    /// Loads a picture; the callback gets the file, or null. Returns false, without a callback, when the address is not one of its own.
    /// </summary>
    bool TryFetch(string url, Action<byte[]?> done);
}

public enum SignInStatus
{
    Success,
    InternalError,
    Canceled,
}

public sealed record ServiceUser(string Id, string Name, string PictureUrl);
