namespace Spindrift.Modes;

public enum DuelLeader
{
    None = 0,
    Player = 1,
    Opponent = 2,
}

/// <summary>Determines who leads. A side must be clearly ahead for a while, so that the lead does not flicker.</summary>
public sealed class DuelLeaderTracker
{
    /// <summary>The lead needed to switch: the margin as a share of all points, and the time in seconds.</summary>
    public const float SwitchMargin = 0.02f, SwitchDelay = 0.5f;

    DuelLeader _challenger;
    float _challengerTime;

    public DuelLeader Leader { get; set; }

    public static DuelLeader Ahead(float playerScore, float botScore)
    {
        var all = playerScore + botScore;
        var lead = all > 0 ? (playerScore - botScore) / all : 0;
        return lead >= SwitchMargin ? DuelLeader.Player : lead <= -SwitchMargin ? DuelLeader.Opponent : DuelLeader.None;
    }

    /// <summary>Returns true in the frame in which the leader changes.</summary>
    public bool Tick(float playerScore, float botScore, float deltaTime)
    {
        var ahead = Ahead(playerScore, botScore);
        if (ahead == Leader) ahead = DuelLeader.None;
        (_challengerTime, _challenger) = (ahead == _challenger ? _challengerTime + deltaTime : deltaTime, ahead);
        if (ahead == DuelLeader.None || _challengerTime < SwitchDelay) return false;
        (Leader, _challenger) = (ahead, DuelLeader.None);
        return true;
    }

    public void Reset() => (Leader, _challenger, _challengerTime) = (DuelLeader.None, DuelLeader.None, 0);
}
