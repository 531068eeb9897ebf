using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Outside;

/// <summary>
/// Stands in for the game services. The player's name and scores are kept in a file of their own, all other players are computed, and it
/// answers some frames later, as a real service does. After the first sign-in, later ones happen silently.
/// </summary>
public sealed class HouseGames : IGameServicesClient, IPictureHost
{
    public const string PlayerId = "house_player";

    const int AnswerFrames = 3;

    bool _isSignedIn;

    /// <summary>The callbacks of all sign-ins that wait for the open panel.</summary>
    Action<SignInStatus>? _asking;

    /// <summary>The leaderboards, by the ids that the game's documents use.</summary>
    public Dictionary<string, HouseTable> Tables { get; } = new()
    {
        // Few players, so that the league's own bots fill the table and someone is always close.
        ["weekly_league"] = new() { Players = 15, Least = 400, Most = 70_000, ShareAtStart = 0.02f, HasLeagueWeeks = true },

        // Many players, so that a place in the top ten is as hard to earn as against the bots of these modes.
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
        var scores = query.Collection == ScoreCollection.Public ? HouseRivals.BestsNow(query.TableId, table, query.Span) : [];
        if (Account.Best(query.TableId, query.Span, table.SpanNow(query.Span).Start) is { } best) scores.Add((PlayerId, best));
        var rows = scores.OrderByDescending(static row => row.Score)
            .Select(static (row, i) => new ScoreRow(row.Id, row.Score, i + 1)).ToList();
        var own = rows.Find(static row => row.UserId == PlayerId);
        var first = query.Start == ScoreStart.PlayerCentered && own != null ? own.Rank - 1 - query.Rows / 2 : 0;
        return new(true, "Success", [.. rows.Skip(Math.Min(first, rows.Count - query.Rows)).Take(query.Rows)], own);
    }
}
