namespace Spindrift.Leaderboards;

/// <summary>A row of a table that the game server keeps.</summary>
public class PlayerData : IComparable<PlayerData>
{
    public string game_name = "", photo = "";
    public int id, score;
    public JSONArray? status;
    public bool thisPlayer;

    /// <summary>The higher score first; among equals, the player.</summary>
    public int CompareTo(PlayerData? other) => other is null ? -1 : (other.score, other.thisPlayer).CompareTo((score, thisPlayer));
}
