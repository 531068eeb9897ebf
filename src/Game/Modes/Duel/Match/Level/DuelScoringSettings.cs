namespace Spindrift.Modes;

public enum DuelScoringMode
{
    /// <summary>Each point of damage scores a point.</summary>
    Damage = 0,

    /// <summary>Each ring broken scores a point.</summary>
    LastHit = 1,
}

/// <param name="EscapeScores">Whether escaping a ring scores too, in <see cref="DuelScoringMode.LastHit"/>.</param>
public readonly record struct DuelScoringSettings(DuelScoringMode Mode, bool EscapeScores)
{
    public static DuelScoringSettings Load()
    {
        var duel = DuelTuning.Block;
        var mode = duel.GetString("scoring", "damage") == "last_hit" ? DuelScoringMode.LastHit : DuelScoringMode.Damage;
        return new DuelScoringSettings(mode, duel.GetBool("escapeScores", true));
    }
}
