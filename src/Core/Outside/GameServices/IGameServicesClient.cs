namespace Spindrift.Core;

/// <summary>A service that knows players and keeps their best scores in tables. It answers later, on the main thread.</summary>
public interface IGameServicesClient
{
    /// <summary>Null while nobody is signed in.</summary>
    ServiceUser? LocalUser { get; }

    /// <summary>Before anything else. It may be called again.</summary>
    void Activate();

    void SignInSilently(Action<SignInStatus> done);

    /// <summary>With the service's dialog.</summary>
    void SignInManually(Action<SignInStatus> done);

    /// <summary>It counts for every span in which it is the player's best.</summary>
    void ReportScore(long score, string tableId, Action<bool> done);

    void LoadScores(ScoreQuery query, Action<ScorePage?> done);

    /// <summary>Those that it does not know are left out.</summary>
    void LoadUsers(IReadOnlyList<string> ids, Action<IReadOnlyList<ServiceUser>> done);
}

/// <summary>A service whose players' pictures have addresses that only it can follow.</summary>
public interface IPictureHost
{
    /// <summary>False, and no answer, for an address that is not its own. Else it answers with the file, or with null.</summary>
    bool TryFetch(string url, Action<byte[]?> done);
}

public enum SignInStatus
{
    Success,
    InternalError,
    Canceled,
}

public sealed record ServiceUser(string Id, string Name, string PictureUrl);
