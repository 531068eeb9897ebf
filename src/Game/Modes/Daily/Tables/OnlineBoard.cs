using Spindrift.Leaderboards;

namespace Spindrift.Modes;

/// <summary>An online table in one time span: fetches the top and the player's neighbours, at limited intervals.</summary>
public sealed class OnlineBoard
{
    public const int RowsPerRequest = 25;

    /// <summary>Seconds after which an unanswered request counts as failed.</summary>
    public const float PatienceSeconds = 30;

    double _lastRequest = double.NegativeInfinity;
    int _requestsInFlight;

    OnlineBoard(ILeaderboardBackend backend) => Backend = backend;

    public ILeaderboardBackend Backend { get; }

    public bool IsOnline => Backend.IsAuthenticated;

    public bool IsRefreshing => _requestsInFlight > 0;

    /// <summary>Whether the last refresh returned no rows.</summary>
    public bool RefreshFailed { get; private set; }

    /// <summary>Opens a table; null without an id or on a device without game services.</summary>
    public static OnlineBoard? Open(string id, LeaderboardPeriod span)
    {
        if (id == "" || new GooglePlayGamesLeaderboardService(span) is not { IsSupported: true } backend) return null;
        backend.Initialize(id);
        return new OnlineBoard(backend);
    }

    /// <summary>Fetches the rows. Calls back once, with none on failure; never if signed out or requested again too soon.</summary>
    public void Refresh(float minIntervalSeconds, Action<List<RealPlayerEntry>> done)
    {
        if (!IsOnline || Time.Real - _lastRequest < minIntervalSeconds) return;
        _lastRequest = Time.Real;
        _requestsInFlight++;
        List<RealPlayerEntry> rows = [];
        var awaited = 2;
        Action finish = Finish;
        CoroutineRunner.ImmortalInstance?.DelayedCall(finish, PatienceSeconds, ignoreTimeScale: true);
        Backend.LoadTopScores(RowsPerRequest, Collect);
        Backend.LoadPlayerCenteredScores(RowsPerRequest, Collect);

        void Collect(LeaderboardFetchResult? answer)
        {
            if (awaited == 0) return;
            foreach (var row in answer is { success: true } ? answer.entries : [])
            {
                var known = rows.FindIndex(other => other.playerId == row.playerId);
                if (known < 0) rows.Add(row);
                else rows[known] = row;
            }
            if (--awaited > 0) return;
            CoroutineRunner.ImmortalInstance?.CancelDelayedCall(finish);
            Finish();
        }

        void Finish()
        {
            awaited = 0;
            _requestsInFlight--;
            RefreshFailed = rows.Count == 0;
            done(rows);
        }
    }

    /// <summary>
    /// Sends a score. Until the service has accepted it, the preference <paramref name="pendingKey"/>, written by <paramref
    /// name="markPending"/>, ensures that it is sent again, even after a restart.
    /// </summary>
    public void Submit(long score, string pendingKey, Action markPending)
    {
        markPending();
        if (!IsOnline) return;
        Backend.SubmitScore(score, isTaken =>
        {
            if (isTaken) Preferences.Delete(pendingKey);
            else markPending();
        });
    }
}
