namespace Spindrift.Leaderboards;

/// <summary>A board as received from the server.</summary>
public class LeaderboardStat
{
    readonly Dictionary<int, PlayerData> playerDictionary = [];

    public int MyScore { get; protected set; }

    public int MyPlace { get; protected set; }

    /// <summary>Whether the player is among the loaded rows.</summary>
    public bool InTable { get; protected set; }

    /// <summary>Rows, best first; equal scores stay in the server's order.</summary>
    public List<PlayerData> LeaderboardData { get; } = [];

    /// <summary>Reads the rows of an answer. One without a table leaves them unchanged.</summary>
    public virtual void UpdateTeamStat(JSONNode? jsonData, string? userID)
    {
        if (jsonData is null) return;
        (MyScore, MyPlace) = (jsonData.GetInt("score", 0), jsonData.GetInt("place", 0));
        if (!jsonData.ContainsKey("table")) return;
        var rows = jsonData["table"].Childs.Select(row => new PlayerData
        {
            id = row.GetInt("id", 0), score = row.GetInt("score", 0), thisPlayer = userID != null && row.TextAt("id") == userID,
            game_name = row.TextAt("game_name") ?? "", photo = row.TextAt("photo") ?? "",
        }).ToList();
        playerDictionary.Clear();
        foreach (var row in rows) playerDictionary[row.id] = row;
        InTable = rows.Exists(static row => row.thisPlayer);
        LeaderboardData.Clear();
        LeaderboardData.AddRange(rows.Order());
    }

    public void AddStatuses(JSONNode responseArray)
    {
        foreach (var user in responseArray.Childs)
        {
            if (!playerDictionary.TryGetValue(user.GetInt("id", 0), out var row) || !user.ContainsKey("prefs")) continue;
            if (StrictJson.ReadObject(user["prefs"].TextAt(LeaderboardController.StatusPref) ?? "") is { } profile)
                row.status = profile["status"] as JSONArray;
        }
    }
}
