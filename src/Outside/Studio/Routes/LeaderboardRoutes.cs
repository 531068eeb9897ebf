using System.Text.Json.Nodes;

namespace Spindrift.Outside;

/// <summary>One timed leaderboard of each kind, named after its kind and day. A player's score is how far they have come.</summary>
static class LeaderboardRoutes
{
    /// <summary>Ids from here on belong to made-up players, and are higher than those of real ones.</summary>
    const int FirstMadeUpId = 1_000_000;

    internal static void AddTo(Routes routes)
    {
        routes.Add("GET", "/leaderboards", static (call, _) =>
        {
            var today = MadeUpPlayers.Now(call.Players).Date;
            return new JsonArray(new JsonObject
            {
                ["type"] = "timed", ["id"] = $"{call.Query["kind"]}-{(today - DateTime.UnixEpoch).Days}",
                ["end_date"] = MadeUpPlayers.Written(today.AddDays(1)),
            });
        });
        routes.Add("GET", "/leaderboard/*", Board);
    }

    static JsonObject Board(StudioCall call, StudioPlayer player)
    {
        if (!int.TryParse(call.Last.Split('-')[^1], out var day)) throw new Refusal(404, "not found", "There is no such board");
        var rows = MadeUpPlayers.Of(day, (MadeUpPlayers.Now(call.Players) - DateTime.UnixEpoch).TotalDays - day)
            .Select(static (other, i) => (Id: $"{FirstMadeUpId + i}", other.Name, other.Photo, other.Score))
            .Prepend((Id: player.Id, Name: $"{player.Part("info")["name"]}", Photo: "", Score: player.Rank))
            .OrderByDescending(static row => row.Score).ToList();
        var table = rows.Take(int.TryParse(call.Query["limit"], out var limit) ? limit : rows.Count).Select(static row =>
            new JsonObject { ["id"] = row.Id, ["game_name"] = row.Name, ["photo"] = row.Photo, ["score"] = row.Score });
        return new JsonObject
        {
            ["score"] = player.Rank, ["place"] = rows.FindIndex(row => row.Id == player.Id) + 1, ["table"] = new JsonArray([.. table]),
        };
    }
}
