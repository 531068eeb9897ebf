namespace Spindrift.Leaderboards;

/// <summary>
/// One table of an online service. Every request calls back once, on the main thread and possibly before it returns. A refused request
/// reports failure. Callbacks may be null.
/// </summary>
public interface ILeaderboardBackend
{
    event Action? AuthenticationChanged;

    string BackendName { get; }

    /// <summary>Whether the service can provide tables on this device.</summary>
    bool IsSupported { get; }

    LeaderboardBackendStatus Status { get; }

    bool IsAuthenticated { get; }

    bool ShouldTryLoginThisSession { get; }

    /// <summary>The player's name at the service; empty when signed out, like the id.</summary>
    string LocalUserName { get; }

    string LocalPlayerId { get; }

    void OnLoginDeclined();

    /// <summary>Sets the table's id. Must be called once, before any request.</summary>
    void Initialize(string? leaderboardId);

    /// <summary>Signs in without showing a dialog.</summary>
    void AuthenticateSilent(Action<bool>? onComplete);

    /// <summary>Signs in at the player's request; the service may show its dialog.</summary>
    void AuthenticateManually(Action<bool>? onComplete);

    void SubmitScore(long weeklyRpTotal, Action<bool>? onComplete);

    void LoadTopScores(int count, Action<LeaderboardFetchResult>? onComplete);

    void LoadPlayerCenteredScores(int count, Action<LeaderboardFetchResult>? onComplete);

    /// <summary>Calls back with success, the score, and when its day or week began on the league's clock (0 if unknown).</summary>
    void LoadCurrentPlayerScore(Action<bool, long, long>? onComplete);

    void TryGetWeeklyResetUtc(Action<bool, long>? onComplete);

    void LoadLocalUserAvatar(Action<Texture?>? onComplete);
}

public enum LeaderboardBackendStatus
{
    Unsupported = 0,
    NotAuthenticated = 1,
    Ready = 2,
}

public enum LeaderboardPeriod
{
    Daily = 0,
    Weekly = 1,
    AllTime = 2,
}
