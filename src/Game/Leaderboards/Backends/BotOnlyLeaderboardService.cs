/*
 * Every request logs a line through Noted and then calls the given callback with failure before it
 * returns, so the caller can go on with bots at once. No state is kept: the properties are
 * constants, and Initialize only logs the id it gets.
 */
namespace Spindrift.Leaderboards;

/// <summary>Stands in where there is no online service: every request fails at once.</summary>
public sealed class BotOnlyLeaderboardService : ILeaderboardBackend
{
    const string Tag = "[Leaderboard/BotOnly]", Refused = "success=false";

    /// <summary>
    /// The accessors drop the handlers. IsAuthenticated is constant here, so there is no change to
    /// report.
    /// </summary>
    public event Action? AuthenticationChanged { add { } remove { } }

    public string BackendName => "BotOnly";

    public bool IsSupported => false;

    public LeaderboardBackendStatus Status => LeaderboardBackendStatus.Unsupported;

    public bool IsAuthenticated => false;

    public bool ShouldTryLoginThisSession => true;

    public string LocalUserName => "";

    public string LocalPlayerId => "";

    public void OnLoginDeclined() { }

    public void Initialize(string? leaderboardId) =>
        DebugConsole.Log($"{Tag} Initialize leaderboardId='{leaderboardId}' — онлайн-бэкенд недоступен, играем на ботах.");

    public void AuthenticateSilent(Action<bool>? onComplete) => Noted(nameof(AuthenticateSilent), Refused, onComplete)?.Invoke(false);

    public void AuthenticateManually(Action<bool>? onComplete) => Noted(nameof(AuthenticateManually), Refused, onComplete)?.Invoke(false);

    public void SubmitScore(long weeklyRpTotal, Action<bool>? onComplete) =>
        Noted($"SubmitScore({weeklyRpTotal})", Refused, onComplete)?.Invoke(false);

    public void LoadTopScores(int count, Action<LeaderboardFetchResult>? onComplete) =>
        Noted($"LoadTopScores({count})", "failed", onComplete)?.Invoke(LeaderboardFetchResult.Failed());

    public void LoadPlayerCenteredScores(int count, Action<LeaderboardFetchResult>? onComplete) =>
        Noted($"LoadPlayerCenteredScores({count})", "failed", onComplete)?.Invoke(LeaderboardFetchResult.Failed());

    /// <summary>
    /// The zeros only fill the signature. A caller must look at the first argument, as a score of 0
    /// can also be a real one.
    /// </summary>
    public void LoadCurrentPlayerScore(Action<bool, long, long>? onComplete) =>
        Noted(nameof(LoadCurrentPlayerScore), Refused, onComplete)?.Invoke(false, 0, 0);

    public void TryGetWeeklyResetUtc(Action<bool, long>? onComplete) =>
        Noted(nameof(TryGetWeeklyResetUtc), Refused, onComplete)?.Invoke(false, 0);

    public void LoadLocalUserAvatar(Action<Texture?>? onComplete) => Noted(nameof(LoadLocalUserAvatar), "null", onComplete)?.Invoke(null);

    /// <summary>
    /// Logs first and hands the callback back, so that the log line comes before anything the
    /// callback does. T takes on each request's delegate type, null included, which is why the
    /// callers use a null-conditional Invoke on the result.
    /// </summary>
    static T Noted<T>(string request, string outcome, T callback)
    {
        DebugConsole.Log($"{Tag} {request} — no-op, {outcome}");
        return callback;
    }
}
