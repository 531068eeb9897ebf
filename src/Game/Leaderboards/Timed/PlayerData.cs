namespace Spindrift.Leaderboards;

/// <summary>A row of a table kept by the game server.</summary>
public class PlayerData : IComparable<PlayerData>
{
    public string game_name = "", photo = "";
    public int id, score;
    public JSONArray? status;
    public bool thisPlayer;

    /// <summary>Orders by score, highest first; on a tie the player comes first.</summary>
    public int CompareTo(PlayerData? other) => other is null ? -1 : (other.score, other.thisPlayer).CompareTo((score, thisPlayer));
}
