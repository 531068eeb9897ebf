namespace Spindrift.Leaderboards;

/// <summary>
/// One table of an online service. Every request is answered once, on the main thread, maybe within the call; one that is refused
/// is answered as one that failed. Callbacks may be null.
/// </summary>
public interface ILeaderboardBackend
{
    event Action? AuthenticationChanged;

    string BackendName { get; }

    /// <summary>It can serve tables on this device.</summary>
    bool IsSupported { get; }

    LeaderboardBackendStatus Status { get; }

    bool IsAuthenticated { get; }

    bool ShouldTryLoginThisSession { get; }

    /// <summary>Empty when signed out, as is the id.</summary>
    string LocalUserName { get; }

    string LocalPlayerId { get; }

    void OnLoginDeclined();

    /// <summary>Names the table: once, before it is asked for anything.</summary>
    void Initialize(string? leaderboardId);

    /// <summary>Shows nothing.</summary>
    void AuthenticateSilent(Action<bool>? onComplete);

    /// <summary>The player has asked for it, so the service may show its dialog.</summary>
    void AuthenticateManually(Action<bool>? onComplete);

    void SubmitScore(long weeklyRpTotal, Action<bool>? onComplete);

    void LoadTopScores(int count, Action<LeaderboardFetchResult>? onComplete);

    void LoadPlayerCenteredScores(int count, Action<LeaderboardFetchResult>? onComplete);

    /// <summary>Whether it worked, the score, and when its day or week began on the league's clock (0: not known).</summary>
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
