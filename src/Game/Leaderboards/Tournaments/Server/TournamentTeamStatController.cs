namespace Spindrift.Leaderboards;

public sealed class TeamStat : PlayerData
{
    public string league = "";

    /// <summary>The league's index from 0; the server counts from 1.</summary>
    public int league_id;
    public bool goldenTicket;
}

/// <summary>The standings of the group in which the player competes.</summary>
public sealed class TournamentTeamStatController : LeaderboardStat
{
    const string PlayerKey = "0", TeamKey = "teamId", GroupKey = "groupId";

    public TournamentTeamStatController() => InTable = true;

    /// <summary>The points of all members together, as known to the server.</summary>
    public int TeamScores { get; private set; }

    public List<TeamStat> GetTeamStat { get; set; } = [];

    public string? teamId { get; set; }

    public string? groupId { get; set; }

    public int MyScoresInTeamTarget(int targetScores) => Math.Min(MyScore, targetScores);

    /// <summary>Reads the standings. If any member is not an object, none of them are applied.</summary>
    public override void UpdateTeamStat(JSONNode? jsonData, string? userID)
    {
        if (jsonData is not JSONClass team) return;
        var keys = team.getKeys.Where(static key => key is not (TeamKey or GroupKey)).ToList();
        if (keys.Exists(key => team[key] is not JSONClass)) return;
        (teamId, groupId) = (team.TextAt(TeamKey), team.TextAt(GroupKey));
        GetTeamStat.Clear();
        GetTeamStat.AddRange(keys.Select(key => Read(team[key], key == PlayerKey)).OrderBy(static PlayerData (row) => row));
        LeaderboardData.Clear();
        LeaderboardData.AddRange(GetTeamStat);
        TeamScores = int.CreateSaturating(GetTeamStat.Sum(static row => (long)row.score));
        var own = GetTeamStat.FindIndex(static row => row.thisPlayer);
        (MyScore, MyPlace) = own < 0 ? (0, MyPlace) : (GetTeamStat[own].score, own + 1);
    }

    static TeamStat Read(JSONNode member, bool isPlayer) => new()
    {
        game_name = member.TextAt("game_name") ?? "", photo = member.TextAt("photo") ?? "", league = member.TextAt("league") ?? "",
        score = member.GetInt("score", 0), league_id = Math.Max(1, member.GetInt("league_id", 1)) - 1, thisPlayer = isPlayer,
        goldenTicket = member.ContainsKey("goldenTicket") && member["goldenTicket"].AsBool,
    };
}
