namespace Spindrift.LiveOps;

/// <summary>A racer. Compares greater if ahead: by score, and on a tie by who reached it earlier.</summary>
public sealed class SkyRacePlayerData(
    string name, int score, int place, DateTime startTime, int maxLvlsProgress, string avatarName, bool isCurUser = false,
    int lastAddScoreTime = -1) : IComparable<SkyRacePlayerData>
{
    readonly int _maxLvlsProgress = maxLvlsProgress;

    public string PlayerName => name;

    public string PlayerAvatarName => avatarName;

    public bool IsCurUser => isCurUser;

    /// <summary>A bot's start, in universal time.</summary>
    public DateTime StartTime => startTime;

    /// <summary>The place from 0.</summary>
    public int PlayerPlace { get; set; } = place;

    /// <summary>Time of the last point in Unix seconds; 0 before the first.</summary>
    public int LastAddScoreTime { get; private set; } = Math.Max(0, lastAddScoreTime);

    public int playerScore { get; private set; } = Math.Min(score, maxLvlsProgress);

    public bool IsAtTarget => playerScore >= _maxLvlsProgress;

    /// <param name="lastAddTime">Unix seconds; -1 for now.</param>
    public void AddScore(int value, int lastAddTime = -1)
    {
        LastAddScoreTime = lastAddTime == -1 ? TimeUtils.GetUnixTimeStamp() : lastAddTime;
        playerScore = ClampToMaxProgress(playerScore + value);
    }

    public void SetPlayerScore(int value) => AddScore(value - playerScore);

    public int ClampToMaxProgress(int value) => Math.Min(_maxLvlsProgress, value);

    public int CompareTo(SkyRacePlayerData? other) =>
        other is null ? 1
        : playerScore != other.playerScore ? playerScore.CompareTo(other.playerScore)
        : other.LastAddScoreTime.CompareTo(LastAddScoreTime);
}
