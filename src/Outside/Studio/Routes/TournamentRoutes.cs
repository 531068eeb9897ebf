/*
 * Runs numbered day-long tournaments, of which only the end times, the players' scores and their
 * leagues are stored. Running starts a new one when it is asked for and the last is over; Find
 * rebuilds a Round from its stored end, and the rivals are computed from its number and the time
 * passed. Players sign up by POST and send scores by PUT. Nothing happens at the moment a
 * tournament ends: League settles it when the player's league is next needed.
 */
using System.Text.Json.Nodes;

namespace Spindrift.Outside;

/// <summary>
/// One tournament is always running; it lasts a day from the first request for it. Each player competes with made-up ones. The first three
/// move up a league, the last five move down.
/// </summary>
static class TournamentRoutes
{
    const string EventId = "rings";
    /// <summary>
    /// With the 19 made-up rivals there are 20 places, so places 16 to 20 fall.
    /// </summary>
    const int Seconds = 24 * 60 * 60, LastRising = 3, FirstFalling = 16;

    const string Settings = """
        {
          "Gold": {
            "qualify-award": { "stage": 0, "step": 1, "scores": 15, "award": "tournament_qualify" },
            "total-award": {
              "place1": "tournament_place_1", "place2": "tournament_place_2", "place3": "tournament_place_3",
              "place10": "tournament_place_10", "other": "tournament_other"
            }
          },
          "conditions": { "requiredTimeTillEndInMinutes": 30, "levelShowFrom": 2, "levelsTillEnd": 0 }
        }
        """;

    /// <summary>
    /// Ordered from lowest to highest: a move changes the index by one, and "league_id" is the
    /// index plus 1.
    /// </summary>
    static readonly string[] s_leagues = ["Bronze", "Silver", "Gold"];

    /// <param name="Left">Seconds left; below 0 once the tournament is over.</param>
    sealed record Round(int Number, DateTime End, double Left)
    {
        public string Id => $"{Number}";

        /// <summary>
        /// Computed anew at each reading, yet the same number and time give the same list. With
        /// 21,600 seconds left, 0.75 of the time has passed. After the end the share is limited to
        /// 1, so the final scores no longer change and can be settled later.
        /// </summary>
        public List<(string Name, string Photo, int Score)> Rivals => MadeUpPlayers.Of(Number, 1 - Left / Seconds);
    }

    internal static void AddTo(Routes routes)
    {
        routes.Add("GET", "/tournament/", static (call, _) =>
            new JsonArray(new JsonObject { ["event_id"] = EventId, ["id"] = Running(call.Players).Id }));
        routes.Add("GET", "/tournament/*", Document);
        routes.Add("POST", "/tournament/*", static (call, player) =>
        {
            // Signing up again keeps the score already reached. Once the time is over nothing is
            // entered, and Document refuses those who did not take part.
            if (Asked(call) is { Left: > 0 } round) Scores(player)[round.Id] ??= 0;
            return Document(call, player);
        });
        routes.Add("PUT", "/tournament/*", static (call, player) =>
        {
            var round = Asked(call);
            // Checked before the time, so a player who never signed up is refused even after the
            // end. Below, "setScore" replaces the score and takes precedence over "incScore",
            // which adds to it: 40 and an increase of 5 give 45.
            var score = (int?)Scores(player)[round.Id] ?? throw new Refusal(400, "bad request", "Sign up first");
            // Late points are ignored rather than refused: a refusal would end the tournament in the game before its prize.
            if (round.Left > 0) Scores(player)[round.Id] = (int?)call.Data["setScore"] ?? score + ((int?)call.Data["incScore"] ?? 0);
            return Document(call, player);
        });
        routes.Add("GET", "/tournament/league", static (call, player) => League(call.Players, player));
        routes.Add("PUT", "/tournament/league", static (call, player) =>
        {
            // League settles ended tournaments first, so "prev_league" gets the league that the
            // player has really reached.
            var (league, wanted) = (League(call.Players, player), (string?)call.Data["league"]);
            if (!s_leagues.Contains(wanted)) throw new Refusal(400, "bad request", "There is no such league");
            (league["prev_league"], league["league"]) = ((string?)league["league"], wanted);
            return league;
        });
    }

    /// <summary>The player's scores, by the id of each tournament they entered.</summary>
    static JsonObject Scores(StudioPlayer player) => player.Part("tournaments");

    /// <summary>
    /// Returns null for an id that was never started. The keys are the numbers that Running writes,
    /// so parsing a found one succeeds.
    /// </summary>
    static Round? Find(Players players, string id)
    {
        if ((long?)players.Shared("tournaments")[id] is not { } second) return null;
        var end = DateTime.UnixEpoch.AddSeconds(second);
        return new Round(int.Parse(id, System.Globalization.CultureInfo.InvariantCulture), end,
            (end - MadeUpPlayers.Now(players)).TotalSeconds);
    }

    static Round Running(Players players)
    {
        var ends = players.Shared("tournaments");
        // Tournaments are numbered from 1 without gaps, so the count is also the latest number. If
        // number 4 is over, 5 is started now and ends a day from now; with none stored, "0" is not
        // found and 1 is started.
        if (Find(players, $"{ends.Count}") is { Left: > 0 } last) return last;
        ends[$"{ends.Count + 1}"] = (long)(MadeUpPlayers.Now(players) - DateTime.UnixEpoch).TotalSeconds + Seconds;
        return Find(players, $"{ends.Count}")!;
    }

    static Round Asked(StudioCall call) => Find(call.Players, call.Last) ?? throw Over();

    static Refusal Over() => new(418, "over", "The tournament is over");

    /// <summary>The tournament as the game sees it. Participants can request it without time limit.</summary>
    static JsonObject Document(StudioCall call, StudioPlayer player)
    {
        var round = Asked(call);
        var score = (int?)Scores(player)[round.Id];
        if (score is null && round.Left <= 0) throw Over();
        var document = new JsonObject
        {
            ["id"] = round.Id, ["event_id"] = EventId, ["end_date"] = MadeUpPlayers.Written(round.End), ["stage"] = score is null ? 0 : 1,
            ["durationOfCountingInMinutes"] = 1,
        };
        // Parsed for each answer, because a node can belong to only one document.
        if (call.Query["withSettings"] == "true") document["settings"] = JsonNode.Parse(Settings);
        if (score is null) return document;

        // Once this tournament is over, League has settled it by now, so the team shows the league
        // after the move.
        var league = (string)League(call.Players, player)["league"]!;
        var team = new JsonObject { ["teamId"] = $"{round.Id}-{player.Id}", ["groupId"] = league };
        // The player has key 0 and the rivals 1 to 19, whatever their scores, so the keys do not
        // tell the places.
        foreach (var (i, member) in round.Rivals.Prepend((Name: $"{player.Part("info")["name"]}", Photo: "", Score: score.Value)).Index())
        {
            team[$"{i}"] = new JsonObject
            {
                ["game_name"] = member.Name, ["photo"] = member.Photo, ["score"] = member.Score,
                ["league"] = league, ["league_id"] = $"{Array.IndexOf(s_leagues, league) + 1}",
            };
        }
        document["team_stat"] = team;
        return document;
    }

    /// <summary>The player's league, after all their tournaments that have ended.</summary>
    static JsonObject League(Players players, StudioPlayer player)
    {
        var league = player.Part("tournamentLeague");
        league["league"] ??= s_leagues[0];
        league["prev_league"] ??= s_leagues[0];
        // Stays 0 if nothing has been settled yet, which is below the first tournament's number.
        _ = int.TryParse((string?)league["tournament_id"], out var settled);
        // Scores stand in the order of signing up, so several ended tournaments are settled one
        // after another, each from the league that the one before led to. Noting the id keeps a
        // later call from moving the player again for the same result.
        foreach (var (id, score) in Scores(player))
        {
            if (Find(players, id) is not { Left: <= 0 } round || round.Number <= settled) continue;
            // Only higher scores count, so the player wins a tie. Two better rivals mean place 3,
            // which still rises.
            var place = 1 + round.Rivals.Count(rival => rival.Score > (int)score!);
            var before = Array.IndexOf(s_leagues, (string?)league["league"]);
            // The limits keep a winner in Gold and a loser in Bronze.
            var after = Math.Clamp(before + (place <= LastRising ? 1 : place >= FirstFalling ? -1 : 0), 0, s_leagues.Length - 1);
            (league["prev_league"], league["league"], league["tournament_id"]) = (s_leagues[before], s_leagues[after], id);
        }
        return league;
    }
}
