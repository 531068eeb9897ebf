using Spindrift.Leaderboards;

namespace Spindrift.Modes;

/// <summary>One table of the game services in one span of time: its top and the player's neighbours, not too often.</summary>
public sealed class OnlineBoard
{
    public const int RowsPerRequest = 25;

    /// <summary>A service that has not answered by then has failed.</summary>
    public const float PatienceSeconds = 30;

    double _lastRequest = double.NegativeInfinity;
    int _requestsInFlight;

    OnlineBoard(ILeaderboardBackend backend) => Backend = backend;

    public ILeaderboardBackend Backend { get; }

    public bool IsOnline => Backend.IsAuthenticated;

    public bool IsRefreshing => _requestsInFlight > 0;

    /// <summary>The last refresh brought no rows.</summary>
    public bool RefreshFailed { get; private set; }

    /// <summary>Null without an id, and on a device without game services.</summary>
    public static OnlineBoard? Open(string id, LeaderboardPeriod span)
    {
        if (id == "" || new GooglePlayGamesLeaderboardService(span) is not { IsSupported: true } backend) return null;
        backend.Initialize(id);
        return new OnlineBoard(backend);
    }

    /// <summary>Answers once, with no rows when it has failed; not at all when it is signed out or was asked too recently.</summary>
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
    /// Until the service has taken the score, <paramref name="markPending"/> has written the preference
    /// <paramref name="pendingKey"/>, so that it is sent again also after a restart.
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
