using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Outside;

/// <summary>
/// Takes the place of the game services. The player's name and scores stay in a file of its own, everybody else is computed, and it
/// answers some frames later, as a real one does. Who has signed in once is signed in silently from then on.
/// </summary>
public sealed class HouseGames : IGameServicesClient, IPictureHost
{
    public const string PlayerId = "house_player";

    const int AnswerFrames = 3;

    bool _isSignedIn;

    /// <summary>Of all who wait for the panel that is open.</summary>
    Action<SignInStatus>? _asking;

    /// <summary>The tables that it has, by their ids in the documents.</summary>
    public Dictionary<string, HouseTable> Tables { get; } = new()
    {
        // Few, so that the league's own bots fill the table and somebody is always near.
        ["weekly_league"] = new() { Players = 15, Least = 1_000, Most = 70_000, ShareAtStart = 0.02f, HasLeagueWeeks = true },

        // Many, so that a place among the first ten is as hard to earn as it is against the bots of these modes.
        ["infinite_rings"] = new() { Players = 120, Least = 25, Most = 54, ShareAtStart = 0.9f },
        ["time_attack_ms"] = new() { Players = 120, Least = 120_000, Most = 250_000, ShareAtStart = 0.9f },
        ["duel_rating"] = new() { Players = 60, Least = 800, Most = 1_300 },
    };

    public ServiceUser? LocalUser => _isSignedIn ? new(PlayerId, Account.Name, HousePortraits.AddressOf(Account.Portrait)) : null;

    HouseAccount Account => field ??= new HouseAccount();

    public void Activate() { }

    public void SignInSilently(Action<SignInStatus> done) => Answer(() => done(Enter()));

    public void SignInManually(Action<SignInStatus> done)
    {
        if (Account.Name != "")
        {
            SignInSilently(done);
            return;
        }
        var isOpen = _asking != null;
        _asking += done;
        if (isOpen) return;
        new SignInPanel { Accepted = Account.Open, Dismissed = () => Answer(TellThoseWhoAsked) }.Open();
    }

    public void ReportScore(long score, string tableId, Action<bool> done)
    {
        var isKept = _isSignedIn && Tables.TryGetValue(tableId, out var table) && Account.TryReport(tableId, table, score);
        Answer(() => done(isKept));
    }

    public void LoadScores(ScoreQuery query, Action<ScorePage?> done) => Answer(() => done(PageOf(query)));

    public void LoadUsers(IReadOnlyList<string> ids, Action<IReadOnlyList<ServiceUser>> done) =>
        Answer(() => done([.. ids.Select(id => id == PlayerId ? LocalUser : HouseRivals.Find(id)).OfType<ServiceUser>()]));

    public bool TryFetch(string url, Action<byte[]?> done) => HousePortraits.TryFetch(url, done);

    static void Answer(Action answer) => CoroutineRunner.ImmortalInstance?.DelayedCall(answer, AnswerFrames);

    SignInStatus Enter() => (_isSignedIn = Account.Name != "") ? SignInStatus.Success : SignInStatus.Canceled;

    void TellThoseWhoAsked()
    {
        (var asking, _asking) = (_asking, null);
        Events.Tell(asking, Enter());
    }

    ScorePage PageOf(ScoreQuery query)
    {
        if (!_isSignedIn || !Tables.TryGetValue(query.TableId, out var table)) return new(false, "NotAuthorized", [], null);
        var (start, progress) = table.SpanNow(query.Span);
        var scores = query.Collection == ScoreCollection.Public ? HouseRivals.Scores(query.TableId, table, start, progress) : [];
        if (Account.Best(query.TableId, query.Span, start) is { } best) scores.Add((PlayerId, best));
        var rows = scores.OrderByDescending(static row => row.Score)
            .Select(static (row, i) => new ScoreRow(row.Id, row.Score, i + 1)).ToList();
        var own = rows.Find(static row => row.UserId == PlayerId);
        var first = query.Start == ScoreStart.PlayerCentered && own != null ? own.Rank - 1 - query.Rows / 2 : 0;
        return new(true, "Success", [.. rows.Skip(Math.Min(first, rows.Count - query.Rows)).Take(query.Rows)], own);
    }
}
